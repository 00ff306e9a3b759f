/*
 * Shows the portal's pass or fail text and gives life to the buttons in it. `verdict` fills in the
 * figures and returns a template; once that is drawn, `bindVerdictButtons` looks up the known ids
 * in the drawn area. The text is markup from the portal, so its buttons can carry no handlers of
 * ours and are tied to their actions by id alone.
 */
import { html, nothing } from "lit-html";
import { CONTROLLER } from "../../core/controller";
import { showProgress } from "../../core/life/progress";
import { safeHtml } from "../../core/markup/safehtml";
import { isQuizBreak } from "../place/area";
import { placeOfQuiz } from "../place/context";
import { quizState } from "../place/state";
import { leaveExercise, leaveReport, onClickOfQuizBackButton } from "./leave";
import type { Report } from "./params";
import type { ReportCounts } from "./rules/marks";
import { replaceParamsinTemplate } from "./rules/passtext";
import { reportState } from "./state";

/** What the buttons of a pass or fail text do, by their ids. */
const BUTTONS: Record<string, () => void> = {
  "Quenbo-practice-test-next": leaveExercise,
  "next-section-btn": onClickOfQuizBackButton,
  "back-to-certified-btn"() {
    // Read at the tap, not when the button is bound, so the flag's latest value counts.
    const hasList = reportState.SUBSCRIBED_CATEGORIES_VIEW_USED;
    leaveReport(hasList ? ["SubscribedCategories"] : ["Category", CONTROLLER.place.catid]);
  },
  "get-certified-btn"() {
    // Without a function that opens the next test, the button acts like the back button.
    if (!reportState.renderTestCollection) return onClickOfQuizBackButton();
    showProgress("Loading");
    reportState.renderTestCollection({
      ...CONTROLLER.place,
      resourceid: CONTROLLER.getVariable("activeresourceid") ?? "",
    });
  },
};

/** The portal's pass or fail text, filled in. `hides` names the class of its parts that are not for this attempt. */
export function verdict(text: string, counts: ReportCounts, report: Report, hides = "") {
  if (!text) return isQuizBreak() ? html`<div id="scored_text" class="scored_text">Thank You</div>` : nothing;
  // A test in a collection shares its attempts with the whole collection, so both the count and
  // the limit come from there.
  const isOfCollection = placeOfQuiz().collection !== undefined;
  // The last result known to the service outranks the one in the report.
  const last = CONTROLLER.getService("Quiz").getLastResult(report.nid);
  const filled = replaceParamsinTemplate(text, counts, report, {
    attempts: isOfCollection ? quizState.TEST_COLLECTION_USER_ATTEMPTS : (report.attempts ?? 0),
    takes: isOfCollection ? quizState.TEST_COLLECTION_MAX_ATTEMPTS : report.takes,
    resultId: (last ?? report.quiz_result)?.result_id ?? "",
  });
  // The values are filled in first, so that they pass through `safeHtml` together with the text.
  return html`<div id="scored_text" class="scored_text" data-hides=${hides}>${safeHtml(filled, "verdict")}</div>`;
}

/**
 * To be called once for a drawn text: a second call would add a second listener, and one tap would
 * run the action twice. Ids that the text doesn't use are passed over.
 */
export function bindVerdictButtons(area: Element): void {
  for (const [id, run] of Object.entries(BUTTONS)) {
    const button = area.querySelector(`#${id}`);
    button?.classList.add("button", "quiz_template_button");
    button?.addEventListener("click", (event) => {
      // A button of the text may be a link, which would otherwise leave the page.
      event.preventDefault();
      run();
    });
  }
}
