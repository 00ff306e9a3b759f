import { html } from "lit-html";

const BACK_SPACE = "Back Space";
const CLEAR = "Clear";
const keyboardLayout = [BACK_SPACE, ..."789456123", "0", ".", "-", CLEAR];

const LONGEST = 10;
/** A number, or the beginning of one. */
const NUMBER = /^-?\d*\.?\d*$/;

interface Typing {
  text: string;
  caret: number;
}

/** A key that would make the text too long, or no number, changes nothing. */
export function getKeyPressedValue({ text, caret }: Typing, key: string): Typing {
  if (key === CLEAR) return { text: "", caret: 0 };
  const before = key === BACK_SPACE ? text.slice(0, caret).slice(0, -1) : text.slice(0, caret) + key;
  const next = before + text.slice(caret);
  const isAccepted = key === BACK_SPACE || (next.length <= LONGEST && NUMBER.test(next));
  return isAccepted ? { text: next, caret: before.length } : { text, caret };
}

/** Keeps what belongs to a number of what a real keyboard types. */
export const numericOnly = (text: string) => text.replace(/[^\d.-]/g, "");

/** The keys leave the focus, and so the caret, in the field. */
export const keypad = (press: (key: string) => void) => html`
  <div id="keypad_container" class="numpad" role="group" aria-label="Keypad"
    @mousedown=${(event: Event) => event.preventDefault()}>
    ${keyboardLayout.map(
      (key) =>
        html`<button type="button" class=${key.length > 1 ? "wide" : ""} @click=${() => press(key)}>${key}</button>`,
    )}
  </div>`;
