/*
 * Holds the form parts that the store's screens share: rules for phone number and terms, the
 * search for the first unmet rule, and templates for selects, choices and the terms box. Rules and
 * inputs meet through the field's id, which is the key in Rules as well as in the entries that are
 * read. A field without an entry reads as "", so a missing one is checked like an empty one.
 */
import { html, type TemplateResult } from "lit-html";
import { PHONE_NUM_EMPTY, TERMS_UNCHECKED, VALID_PHONE_NUM } from "../../config/messages";
import { validateMobNumber } from "../../core/validation";
import { field, frame } from "../../widgets/form/fields";
import { type Entries, isFilled, type Rule } from "../../widgets/form/rules";
import { openStoreTerms } from "../../widgets/terms/storeterms";

/** The rules of a form by field, in the order in which they are tried. */
export type Rules = Record<string, Rule[]>;
export type Problem = [id: string, message: string];

export const PHONE_RULES: Rule[] = [
  [isFilled, PHONE_NUM_EMPTY],
  [validateMobNumber, VALID_PHONE_NUM],
];

/**
 * The key must stay equal to the name and id of the checkbox in termsBox, or the tick is never
 * found.
 */
export const TERMS_RULES: Rules = { chkbox_tc_id: [[isFilled, TERMS_UNCHECKED]] };

/** Reads what was typed without the blanks around it; a box that isn't ticked is "". */
export const reader = (entries: Entries) => (id: string) => entries[id]?.trim() ?? "";

/**
 * Gathers the unmet rules field by field and returns the first, or undefined where all are met. An
 * empty phone number fails isFilled first, so it is told as PHONE_NUM_EMPTY and not as an invalid
 * number.
 */
export function firstProblem(rules: Rules, entries: Entries): Problem | undefined {
  const read = reader(entries);
  const problems = Object.entries(rules).flatMap(([id, own]) =>
    own.filter(([isMet]) => !isMet(read(id))).map(([, message]): Problem => [id, message]),
  );
  return problems[0];
}

export function emptyField(id: string): void {
  // Only an input whose type attribute is "text" matches; for others nothing happens.
  const input = document.querySelector<HTMLInputElement>(`input#${id}[type=text]`);
  if (input) input.value = "";
}

export const phoneField = (id: string, label: string, value?: string) =>
  field({ id, label, value, keyboard: "tel", maxlength: 10 });

export type Option = [value: string, text: string];

/**
 * Without a chosen value, an option whose value is "" is the one selected.
 */
export const options = (all: Option[], chosen = "") =>
  all.map(([value, text]) => html`<option value=${value} ?selected=${value === chosen}>${text}</option>`);

export function select(
  id: string,
  label: string,
  all: Option[],
  chosen?: string,
  onChange?: (value: string) => void,
) {
  const change = ({ target }: Event) => onChange?.((target as HTMLSelectElement).value);
  return frame(
    id,
    label,
    html`<select id=${id} name=${id} @change=${change}>${options(all, chosen)}</select>`,
  );
}

/**
 * The attribute gives only the initial state: what the user has ticked since then outlasts another
 * rendering.
 */
export const choice = (
  type: "radio" | "checkbox",
  name: string,
  value: string,
  label: string,
  isChecked = false,
) => html`
  <label class="choice"><input type=${type} name=${name} value=${value} ?checked=${isChecked} />${label}</label>`;

/**
 * The button stands outside the label, so that opening the terms doesn't tick the box, and its
 * type keeps it from submitting the form.
 */
export const termsBox = (intro = ""): TemplateResult => html`
  <div>
    <div id="chkbox_tc_id_id" class="terms_box">
      <label><input type="checkbox" id="chkbox_tc_id" name="chkbox_tc_id" aria-label="I agree to the Terms & Conditions" />${intro}</label>
      <button type="button" class="link" @click=${openStoreTerms}>Terms & Conditions</button>
    </div>
  </div>`;
