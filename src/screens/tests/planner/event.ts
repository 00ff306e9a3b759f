/*
 * Shows one test of the planner as a single card under the strip that leads back. The card is
 * drawn at once from the event alone; the collection is asked for afterwards, and its answer
 * supplies the header's title and the schedule. The card's buttons run the shared start, report,
 * buy and paper steps, and plannerOffer decides which of them the card gets by widening the offer
 * of a list.
 */
import { html } from "lit-html";
import { CONTROLLER } from "../../../core/controller";
import { requireCardOf } from "../../../quiz/series/collections/memorycard";
import { type Card, testCard } from "../../../quiz/series/list/card.templates";
import { checkDownloadStatus } from "../../../quiz/series/list/downloads";
import { formatQuizDetails, type Offer, offerOf } from "../../../quiz/series/list/offer";
import { showQuiz } from "../../../quiz/series/list/result";
import { offerSchedule } from "../../../quiz/series/list/schedule";
import { startTestClick } from "../../../quiz/series/start/start";
import { TestsView } from "../../../quiz/series/testsview";
import type { CalendarEvent, TestCollection, TestState } from "../../../services/quiz/collection";
import { requireInternet } from "../../../shell/frame/online";
import { hideFooter } from "../../../shell/places/footer";
import { backStrip } from "./backstrip";

/**
 * The state of a test is read from the class name that also styles it in the calendar. A name
 * missing here counts as upcoming, so such a test cannot be offered as active.
 */
const STATES: Partial<Record<string, TestState>> = {
  "event-active": "active",
  "event-future": "upcoming",
  "event-attempted": "attempted",
  "event-past": "missed",
};

/** One test of the planner. Whatever starts here comes back to the planner. */
export class PlannerDialogView extends TestsView<[event: CalendarEvent]> {
  /**
   * Empty until the collection's answer, or its failure, has come.
   */
  #title = "";

  override getTitle(): string {
    return this.#title;
  }

  protected override renderContent(event: CalendarEvent): void {
    CONTROLLER.origin = { from: "Planner", title: event.title };
    hideFooter();
    const state = STATES[event.className] ?? "upcoming";
    const card = testCard({
      test: event,
      state,
      collection: event.test_collection,
      offer: plannerOffer(event, state),
      details: formatQuizDetails(event, CONTROLLER.getService("Category").getAllCategories().subject),
      isAlone: true,
      actions: this.actions(event),
    });
    this.renderTemplate(
      html`<main class="page narrow event_dialog">${backStrip()}${card}</main>`,
      "content_wrapper",
    );
    checkDownloadStatus([event]);
    // The reply may be something other than a list; then no collection is passed on, just as for
    // an empty list.
    CONTROLLER.getService("Calender").getTestCollection(
      event.test_collection,
      this.reply((found) => this.showCollection(Array.isArray(found) ? found[0] : undefined, event)),
    );
  }

  override onBack(): void {
    CONTROLLER.loadView("Planner");
  }

  /** Without an answer the test's own title stands in the header. */
  private showCollection(collection: TestCollection | undefined, event: CalendarEvent): void {
    // Must be set before the header is rendered, since getTitle returns this field.
    this.#title = (collection ?? event).title;
    this.renderHeader(event);
    if (!collection) return;
    // The first value that is not empty wins: the collection's two fields in turn, then the
    // event's own flag, turned into the "1" or "0" that those fields use.
    const subscription =
      collection.test_collection_subscription || collection.subscription || (event.subscription ? "1" : "0");
    offerSchedule({ ...collection, subscription });
  }

  private actions(test: CalendarEvent): Card["actions"] {
    const { life } = this;
    const collection = test.test_collection;
    // Wraps an action so that it runs only when requireInternet agrees; otherwise the click ends
    // there.
    const online = (run: () => unknown) => () => requireInternet() && run();
    // Two conditions come before the start, in this order: the network, then the memory card of
    // the collection.
    return {
      start: online(() => requireCardOf(collection) && startTestClick({ test, collection, life })),
      // The one action that is not held back without network.
      report: () => showQuiz(test.nid, { life }),
      buy: online(() => {
        this.handleBuyNowClick();
      }),
      paper: online(() => {
        CONTROLLER.loadView("QuestionPapers", test.nid);
      }),
    };
  }
}

/** More than a list offers: the syllabus also when it is empty, and the package of any missed test. */
function plannerOffer(event: CalendarEvent, state: TestState): Offer {
  // Passed as a function, so the stored answers are looked up only if offerOf needs them to
  // decide.
  const isUnfinished = () => CONTROLLER.getService("Quiz").hasUnfinishedAnswers(event.nid);
  // A missed test that was bought, has no unfinished answers and may not be attempted late comes
  // back as "paper" without a download. The lines below turn its download on, while its syllabus
  // stays off because it is neither active nor upcoming.
  const { action, download } = offerOf(event, state, event.subscription, isUnfinished);
  return {
    action,
    download: download || action === "paper",
    syllabus: state === "active" || state === "upcoming",
  };
}
