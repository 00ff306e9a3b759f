import { html } from "lit-html";

const PLACES = [1, 2, 3, 4, 5, 6];

/** One box for each character of the code. A filled box is locked until the student deletes back to it. */
export const codeBoxes = html`
  <fieldset class="otp_boxes">
    <legend>Enter OTP below:</legend>
    <div>
      ${PLACES.map(
        (place) => html`<input type="text" inputmode="numeric" maxlength="1" autocomplete="off"
          aria-label="Digit ${place}" @input=${onInput} @keydown=${onKeyDown} />`,
      )}
    </div>
  </fieldset>`;

/** Returns nothing while a box is empty. */
export function enteredCode(): string | undefined {
  const characters = boxes().map(({ value }) => value);
  return characters.includes("") ? undefined : characters.join("");
}

export function clearCode(): void {
  boxes().forEach(onClearOtp);
}

function boxes(): HTMLInputElement[] {
  return [...document.querySelectorAll<HTMLInputElement>(".otp_boxes input")];
}

// Hears the box, not its keys: a quick typist is in the next box by a key's release, and many keyboards name none.
function onInput({ target }: Event): void {
  const box = target as HTMLInputElement;
  if (!box.value) return onClearOtp(box);
  box.className = "otp_entered";
  const next = boxes()
    .slice(boxes().indexOf(box) + 1)
    .find(({ disabled }) => !disabled);
  // The focus first, or the keyboard would close.
  next?.focus();
  box.disabled = next !== undefined;
}

function onKeyDown(event: KeyboardEvent): void {
  const box = event.target as HTMLInputElement;
  const before = box.previousElementSibling;
  if (event.key !== "Backspace" || box.value || !(before instanceof HTMLInputElement)) return;
  event.preventDefault();
  onClearOtp(before);
  before.focus();
}

function onClearOtp(box: HTMLInputElement): void {
  box.value = "";
  box.disabled = false;
  box.className = "otp_cleared";
}
