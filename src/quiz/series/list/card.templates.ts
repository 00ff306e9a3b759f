/*
 * Draws one test as a card from data worked out beforehand: the offer decides which controls
 * appear, the state decides which facts and tags do, and the details bring the dates and subjects
 * already in words. The action button runs the handler that the caller passes in actions. A part
 * without content yields lit-html's nothing, so no empty tag line, footer or fact is left in the
 * page.
 */
import { html, nothing, type TemplateResult } from "lit-html";
import { settings } from "../../../config/settings";
import { icon } from "../../../core/markup/icons";
import type { Quiz } from "../../../services/catalogue/quiz";
import type { TestState } from "../../../services/quiz/collection";
import { downloadControl } from "../../../shell/downloads/control";
import { viewSyllabusDialog } from "../../../widgets/popups/portaltexts";
import { type Action, type formatQuizDetails, isFree, type Offer } from "./offer";

export interface Card {
  test: Quiz;
  state: TestState;
  offer: Offer;
  details: ReturnType<typeof formatQuizDetails>;
  /** The collections that a download is filed under, joined by commas. */
  collection: string;
  /** Where a test of today's belongs. */
  origin?: { collections: string; group: string };
  /** On a screen of its own, where its action is what the screen is for. */
  isAlone?: boolean;
  /**
   * Needs a handler for each action, though at most the one named by offer.action gets a button.
   */
  actions: Record<Action, () => void>;
}

const BUTTONS: Record<Action, [label: string, className: string]> = {
  start: ["Start Test", "start_quiz_button"],
  buy: ["Buy now", "buy_quiz_button"],
  report: ["View Report", "view_report_button"],
  paper: ["View Question Paper", "view_question_paper"],
};

export function testCard(card: Card): TemplateResult {
  const { test, state, offer, details, origin } = card;
  // An upcoming test that the student owns, without a description, has no action and no syllabus,
  // so its footer is left out while the download control may still appear.
  return html`
    <article class="card test_card" aria-label=${test.title}>
      <header>
        <h2 class="quiz_name">${test.title}</h2>
        ${offer.download && settings.OFFLINE_TEST_SERIES ? downloadControl("test", test.nid, card.collection) : nothing}
      </header>
      ${state === "attempted" ? nothing : tags(test)}
      ${origin?.collections ? html`<b class="test_collection_titles">${origin.collections}</b>` : nothing}
      ${state === "upcoming" ? html`<p class="quiz_start_duration">${icon("planner")}${details.start_date}</p>` : nothing}
      ${facts(
        {
          Group: origin?.group,
          "Valid Till": state === "active" ? details.valid_till : "",
          Duration: details.duration,
          Subjects: details.subjectstitles,
        },
        card.isAlone ? "\u00a0:" : "",
      )}
      ${offer.syllabus || offer.action ? buttons(card) : nothing}
    </article>`;
}

function tags(test: Quiz) {
  // Conditions that fail leave false or another empty value in the array; filter drops them, so
  // its length tells whether a chip remains.
  const all = [
    isFree(test) && html`<span class="chip free_test">FREE</span>`,
    settings.OFFLINE_TEST_SERIES &&
      test.allow_offline_attempts &&
      html`<span class="chip test_state">OFFLINE</span>`,
  ].filter(Boolean);
  return all.length ? html`<p class="test_tags">${all}</p>` : nothing;
}

/** A fact without a value is left out. */
export const facts = (values: Record<string, string | undefined>, colon = "") => html`
  <dl>
    ${Object.entries(values).map(([name, value]) => (value ? html`<dt>${name}${colon}</dt><dd>${value}</dd>` : nothing))}
  </dl>`;

/**
 * The syllabus and the action are independent, so the footer may hold one button or both. isAlone
 * reaches only the action button, which alone can get the accent class.
 */
const buttons = ({ test, offer: { action, syllabus }, actions, isAlone }: Card) => html`
  <footer>
    ${
      syllabus
        ? button("View Syllabus", "outlined view_syllabus_button", () =>
            viewSyllabusDialog(test.title, test.description),
          )
        : nothing
    }
    ${action ? button(...BUTTONS[action], actions[action], isAlone) : nothing}
  </footer>`;

const button = (label: string, className: string, run: () => void, isWanted = false) => html`
  <button type="button" class="button ${className} ${isWanted ? "accent" : ""}" @click=${run}>${label}</button>`;
