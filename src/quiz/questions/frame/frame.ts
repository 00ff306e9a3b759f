/*
 * Draws the page around one question into the element that the caller hands over: a strip with
 * number and clock, section texts, body, and an empty place for the answer. The template has to be
 * drawn before anything is looked up in it, since figures are marked and swipes attached on the
 * finished elements. The frame and the answer area go back to the caller, which can then fill the
 * latter by itself. The language drop-down and the review button report through callbacks in the
 * params.
 */
import { html, nothing } from "lit-html";
import { NOT_EVALUATED } from "../../../config/quiz";
import { onSwipe } from "../../../core/dom/swipe";
import { icon } from "../../../core/markup/icons";
import { drawTemplate } from "../../../core/markup/templates";
import type { Question } from "../../../services/quiz/question";
import { scrollToTop } from "../../place/area";
import type { QuestionParams } from "../contract";
import { hasVariants, sectionsOf } from "../language";
import { questionBody } from "./markup";
import { sectionBox } from "./section";
import "./frame.css";

/** Draws all that surrounds an answer, and gives the place for it. */
export function drawFrame(params: QuestionParams, shown: Question) {
  const area = params.replace_item;
  // Searches at the moment of the call, so it finds the frame's elements only after the template
  // has been drawn.
  const part = (selector: string) => area.querySelector(selector) as HTMLElement;
  drawTemplate(frame(params, shown), area);
  frameFigures(part("#questionTitle"));
  if (params.swipes) onSwipe(part("#swipe_wrapper"), params.swipes);
  scrollToTop(area);
  return { frame: part("#quizContainer_wrap"), answerArea: part(".answer_area") };
}

/** A picture in a paragraph of its own is a figure; one among words is a formula. */
function frameFigures(text: Element): void {
  // The image must be a direct child of the paragraph. `<p><img></p>` has no text and gets the
  // class, while `<p>Let <img> be the mass</p>` is left as it is.
  for (const { parentElement: paragraph } of text.querySelectorAll(".markup > p > img")) {
    if (!paragraph?.textContent.trim()) paragraph?.classList.add("question_figure");
  }
}

/**
 * The texts come from `shown`, whereas the strip takes `params.question`. The answer area holds no
 * expression, so this template puts nothing into it.
 */
const frame = (params: QuestionParams, shown: Question) => html`
  <div id="swipe_wrapper" class="question_page" data-formulas="at once">
    <section id="quizContainer_wrap" class="question_frame" aria-label="Question">
      ${strip(params)}
      <div id="question_wrapper">
        <div id="questionTitle" class="question_text">
          ${sectionsOf(params.quizAttrs, shown, params.activeQuizLanguage).map(sectionBox)}
          ${questionBody(shown.body)}
        </div>
        <div class="answer_area"></div>
      </div>
      ${params.revise ? reviseToggle(params.revise) : nothing}
    </section>
  </div>`;

function strip({ question, question_result, index, total_questions, mode, ...params }: QuestionParams) {
  const { languages, activeQuizLanguage } = params;
  // A choice needs both a quiz in several languages and a question with more than one variant;
  // either alone shows no drop-down.
  const hasChoice = languages && languages.localeInfo.length > 1 && hasVariants(question);
  const isLeftOut = mode === "review" && question_result?.is_skipped === NOT_EVALUATED;
  return html`
    <div id="certificate_placeholder" class="question_strip">
      <p class="question_number"><b>${index + 1}</b> <span class="soft">/${total_questions}</span></p>
      ${isLeftOut ? html`<span class="chip skipped_for_eval">Skipped for evaluation</span>` : nothing}
      ${hasChoice ? languageChoice(languages, activeQuizLanguage) : nothing}
      <div class="question_clock"><span id="countDown" role="timer"></span>${icon("timer")}</div>
      <progress max=${total_questions} value=${index + 1} aria-hidden="true"></progress>
    </div>`;
}

function languageChoice({ localeInfo, choose }: NonNullable<QuestionParams["languages"]>, active = "") {
  const change = (event: Event) => {
    const select = event.target as HTMLSelectElement;
    // Must be read before the select is set back to the active language, or the old language would
    // be passed on.
    const { value } = select;
    // The caller may refuse to leave the question, which then stays in its language.
    select.value = active;
    choose(value);
  };
  // Without an active language the disabled first option stays selected. Where a `tid` matches,
  // its option comes later in the list and wins over that one.
  return html`
    <div id="languageSelection" class="question_language">
      <span id="lang_wrapper">${icon("language")}</span>
      <select id="selectedLang" aria-label="Language" @change=${change}>
        <option value="" disabled selected>Choose Language:</option>
        ${localeInfo.map(({ tid, name }) => html`<option value=${tid} ?selected=${tid === active}>${name}</option>`)}
      </select>
    </div>`;
}

function reviseToggle({ marked, change }: NonNullable<QuestionParams["revise"]>) {
  const toggle = (event: Event) => {
    // The parameter itself keeps the state between clicks, and the attribute is set by hand
    // because this handler draws nothing anew. With `marked` false at first, two clicks report
    // true and then false.
    marked = !marked;
    (event.currentTarget as Element).setAttribute("aria-pressed", String(marked));
    change(marked);
  };
  return html`
    <button type="button" id="revise_back" class="button quiet revise_class revise_later" aria-pressed=${marked}
      @click=${toggle}>${icon("flag")}Mark for Review</button>`;
}
