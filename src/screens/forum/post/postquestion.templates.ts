/*
 * Draws the question form and the dialogs around it. The templates keep no state: values come in
 * with the choice, and what the student changes goes out through the `Changes` callbacks, whose
 * owner draws the choices again. The page and the lists inside it are separate templates, so the
 * lists can be redrawn on their own.
 */
import { html, type TemplateResult } from "lit-html";
import { live } from "lit-html/directives/live.js";
import { OBJECT_CATEGORY_TITLE, OBJECT_COURSE_TITLE } from "../../../config/constants";
import { button, closeButton } from "../../../core/dialogs";
import { withValue } from "../../../core/dom/handlers";
import { icon } from "../../../core/markup/icons";
import { OTHER_BOOKS, SOURCES } from "../../../services/forum/source";
import { questionBox } from "../../../widgets/forum/question";
import type { Choice } from "../state";

const PROMPT = "Type your query here";

type Option = [value: string, text: string];

/**
 * Each callback gets the new value of its field. It is empty when the student goes back to the
 * entry that bears the list's name.
 */
export interface Changes {
  subject(tid: string): void;
  chapter(nid: string): void;
  source(value: string): void;
  comment(text: string): void;
}

/** Its name stands in it until something is chosen, then above the choice. Without options it is locked. */
const select = (
  name: string,
  options: Option[] | undefined,
  chosen: string,
  change: (value: string) => void,
) => html`
  <div class="field ${chosen ? "" : "unchosen"}">
    <select aria-label=${name} ?disabled=${!options} @change=${withValue(change)}>
      ${[["", name], ...(options ?? [])].map(
        ([value, text]) => html`<option value=${value} .selected=${live(value === chosen)}>${text}</option>`,
      )}
    </select>
    <label aria-hidden="true">${chosen && name}</label>
  </div>`;

/**
 * Undefined chapters lock their list, while an empty array leaves it open with just its name. The
 * values are bound with `live`, so drawing an unchanged choice moves a list back to what is
 * recorded. The comment field is hidden, not removed, for sources other than `OTHER_BOOKS`.
 */
export const question_choices = (choice: Choice, change: Changes) => html`
  ${select(
    OBJECT_CATEGORY_TITLE,
    choice.subjects.map(({ tid, title }) => [tid, title]),
    choice.TID,
    change.subject,
  )}
  ${select(
    OBJECT_COURSE_TITLE,
    choice.chapters?.map(({ nid, title }) => [nid, title]),
    choice.COURSEID,
    change.chapter,
  )}
  ${select("Source of Question", SOURCES, choice.SOURCE_OF_QUESTION, change.source)}
  <div class="field" ?hidden=${choice.SOURCE_OF_QUESTION !== OTHER_BOOKS}>
    <input id="other_source" placeholder="Comment" maxlength="150" autocomplete="off"
      .value=${live(choice.other_source)} @input=${withValue(change.comment)} />
    <label for="other_source">Comment</label>
  </div>`;

/**
 * `question_choices` is empty here and filled by a render of its own, so a change in a list leaves
 * the typed text alone.
 */
export const post_question = (end: TemplateResult) => html`
  <div class="page narrow above_bar">
    <div id="question_choices"></div>
    ${questionBox(PROMPT)}
    ${end}
  </div>`;

export const askanexpert_instructions = (count: string) => html`
  ${closeButton}
  <ul class="forum_rules">
    <li>- You can ask only ${count} questions per day</li>
    <li>- Sample paper questions/ school’s homework is not allowed</li>
    <li>- Turnaround time will be 2 days</li>
    <li>- Only subject matter related questions will be answered by experts</li>
    <li>- Please ask only one question at a time</li>
    <li>- If more than one question is asked, all questions will be rejected</li>
  </ul>`;

export const congratulations = html`<h2 class="forum_posted">${icon("downloaded")}CONGRATULATIONS!</h2>`;

export const expertconfirmation = (ok: () => void) => html`
  <p>Your question has been submitted successfully, and shall be answered by Dorvik expert within 2 working days. Happy Learning!</p>
  ${button("OK", ok)}`;
