import { html, nothing, type TemplateResult } from "lit-html";
import "./form.css";

interface Field {
  id: string;
  label: string;
  value?: string;
  isFixed?: boolean;
  maxlength?: number;
  /** The keys that the student needs; those for plain words unless given. */
  keyboard?: "email" | "tel" | "numeric";
  autocomplete?: AutoFill;
}

/** An input with its label in one frame; the label stands in the empty field. */
export const field = ({ id, label, value = "", isFixed = false, ...options }: Field) =>
  frame(
    id,
    label,
    html`<input id=${id} name=${id} type="text" placeholder=${label} .value=${value} ?readonly=${isFixed}
      inputmode=${options.keyboard ?? nothing} autocapitalize=${options.keyboard ? "off" : nothing}
      maxlength=${options.maxlength ?? nothing} autocomplete=${options.autocomplete ?? "off"} />`,
  );

/** Ten digits, without the country's code. */
export const mobileField = (label: string, value = "") =>
  field({ id: "mobile", label, value, maxlength: 10, keyboard: "tel", autocomplete: "tel-national" });

export const passwordField = (autocomplete: "current-password" | "new-password") =>
  frame(
    "password",
    "Password",
    html`<input id="password" name="password" type="password" placeholder="Password" autocomplete=${autocomplete} />
      <button type="button" class="show_password" @click=${togglePassword}>SHOW</button>`,
  );

/** The frame of any input, select or text area of that id. */
export const frame = (id: string, label: string, content: TemplateResult) => html`
  <div id="${id}_id" class="field">${content}<label for=${id}>${label}</label></div>`;

/** Shows in clear what has been typed, or masks it again. */
function togglePassword({ currentTarget }: Event): void {
  const input = document.querySelector<HTMLInputElement>("#password");
  if (!input?.value) return;
  const isShown = input.type === "text";
  input.type = isShown ? "password" : "text";
  (currentTarget as HTMLElement).textContent = isShown ? "SHOW" : "HIDE";
}
