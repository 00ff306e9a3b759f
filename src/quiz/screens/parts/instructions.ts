/*
 * Shows a quiz's instructions in a layer, with figures filled in for placeholders and, for a quiz
 * in several languages, lists to choose from. One mutable `Page` object holds what is on screen;
 * each event merges its change into it and renders the whole template again. Continue is held back
 * until a default language has been chosen, if there is a choice. The caller learns of the choice
 * and of Continue through `on`, and has to close the layer itself. Back closes the layer too, and
 * then goes on to the controller.
 */
import { html, nothing, render } from "lit-html";
import { CONTROLLER } from "../../../core/controller";
import { closeLayer, openLayer } from "../../../core/dialogs";
import { withValue } from "../../../core/dom/handlers";
import { iconButton } from "../../../core/markup/icons";
import { safeHtml } from "../../../core/markup/safehtml";
import type { Quiz } from "../../../services/catalogue/quiz";
import { closesOnBack, handleBackClick } from "../../../shell/frame/back/back";
import { placeOfQuiz } from "../../place/context";
import { quizState } from "../../place/state";
import { quizService } from "../../session/store";
import "./instructions.css";

type Language = { tid: string; name: string };

interface Page {
  title: string;
  instructions: string;
  /** The languages in which the instructions can be read, and those of the questions. */
  localeInfo: Language[];
  defaultLang: Language[];
  /**
   * Set when Continue is pressed before a language was chosen; it turns the label into an alert.
   */
  lacksLanguage: boolean;
  view(tid: string): void;
  choose(tid: string): void;
  goOn(): void;
}

/** Lays the instructions over the page; false when the quiz has none. They stay until `closeInstructions`. */
export function getQuizInstructions(
  quiz: Quiz,
  attempts: number,
  on: Pick<Page, "choose" | "goOn">,
): boolean {
  if (!quiz.quiz_instruction) return false;
  // `closeInstructions` closes the first layer that it finds, so a second one laid over it would
  // be left behind.
  closeInstructions();
  const layer = openLayer({ class: "instructions_outer_wrapper", "aria-labelledby": "inst_title" });
  const translations = quiz.updatedLocale?.quiz_instruction ?? {};
  // An empty list means that there is nothing to choose, and the template then leaves out that
  // select box.
  const choices = (tids: string[]) =>
    quiz.language.length > 1 && tids.length > 1 ? quizService().getQuestionLocaleInfo(tids, "") : [];
  const filled = (text: string) => replaceInstructionPlaceholders(text, quiz, attempts);
  const defaultLang = choices(quiz.language);
  // Stays true until `choose` runs. With no languages to offer it starts as false, and Continue
  // works at once.
  let needsLanguage = defaultLang.length > 0;

  const page: Page = {
    title: quiz.title,
    instructions: filled(quiz.quiz_instruction),
    localeInfo: choices(Object.keys(translations)),
    defaultLang,
    lacksLanguage: false,
    // A language with a missing or empty translation falls back to the quiz's own text. The
    // placeholders are filled in anew, because each translation carries its own.
    view: (tid) => draw({ instructions: filled(translations[tid] || quiz.quiz_instruction) }),
    choose(tid) {
      needsLanguage = false;
      on.choose(tid);
      draw({ lacksLanguage: false });
    },
    goOn: () => (needsLanguage ? draw({ lacksLanguage: true }) : on.goOn()),
  };
  const draw = (change: Partial<Page> = {}) => {
    // The change is written into `page` itself, so earlier ones last: instructions viewed in
    // another language stay so when the missing default language is pointed out.
    render(quiz_start_instruction(Object.assign(page, change)), layer);
  };
  draw();
  return true;
}

/** True when they were open. */
export function closeInstructions(): boolean {
  const layer = document.querySelector(".instructions_outer_wrapper");
  if (layer) closeLayer(layer);
  return layer !== null;
}

closesOnBack("instructions", () => {
  const wasOpen = closeInstructions();
  // Closing the layer alone would uncover the quiz; passing the step on to the controller makes
  // the same press leave it.
  if (wasOpen) CONTROLLER.onBack();
  return wasOpen;
});

function replaceInstructionPlaceholders(text: string, quiz: Quiz, attempts: number): string {
  const isOfCollection = placeOfQuiz().collection !== undefined;
  const figures = {
    "@user_attempt": (isOfCollection ? quizState.TEST_COLLECTION_USER_ATTEMPTS : attempts) + 1,
    "@max_attempt": isOfCollection ? quizState.TEST_COLLECTION_MAX_ATTEMPTS : quiz.takes,
    "@test_time": Math.round(quiz.time_limit / 60),
    "@pass_marks": Number(quiz.pass_rate),
    "@total_question": quiz.question_count,
  };
  return Object.entries(figures).reduce(
    (filled, [name, figure]) => filled.replaceAll(name, `${figure}`),
    text,
  );
}

/**
 * The prompt is a disabled option with an empty value, so it can't be picked again once a language
 * has been.
 */
const languageList = (id: string, prompt: string, languages: Language[], pick: (tid: string) => void) => html`
  <select id=${id} class="select_box" @change=${withValue(pick)}>
    <option value="" disabled selected>${prompt}</option>
    ${languages.map(({ tid, name }) => html`<option value=${tid}>${name}</option>`)}
  </select>`;

const viewIn = ({ localeInfo, view }: Page) => html`
  <label class="language_choice">View in : ${languageList("selectedInsLang", "Choose Language:", localeInfo, view)}</label>`;

const defaultLanguage = ({ defaultLang, lacksLanguage, choose }: Page) => html`
  <div id="selectQuizLang_wrapper">
    <label class="language_choice ${lacksLanguage ? "is_lacking" : ""}">
      <span id="selectQuizLang_text" role=${lacksLanguage ? "alert" : nothing}>Choose the default language :</span>
      ${languageList("selectedQuizLang", "-- Select --", defaultLang, choose)}
    </label>
    <p id="selectQuizLang_msg" class="soft">Please note all questions will appear in the default language.
      This language can be changed for a particular question later on.</p>
  </div>`;

const quiz_start_instruction = (page: Page) => html`
  <div class="bar">
    ${iconButton("leave_instructions", "back", "Back", handleBackClick)}
    <h1 id="inst_title">${page.title}</h1>
  </div>
  <div id="instructions_inner_wrapper" tabindex="0">
    <div class="page narrow">
      ${page.localeInfo.length ? viewIn(page) : nothing}
      <div id="inst_content" class="card">${safeHtml(page.instructions, "content")}</div>
    </div>
  </div>
  <div class="layer_foot">
    <div class="page narrow">
      ${page.defaultLang.length ? defaultLanguage(page) : nothing}
      <button type="button" id="cont_wrapper" class="button accent continue" @click=${page.goOn}>Continue</button>
    </div>
  </div>`;
