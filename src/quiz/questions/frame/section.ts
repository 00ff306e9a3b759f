import { html } from "lit-html";
import { ref } from "lit-html/directives/ref.js";
import { safeHtml } from "../../../core/markup/safehtml";
import type { Section } from "../../../services/catalogue/quiz";
import { markup } from "./markup";

/** A section's text above one of its questions; a long one is folded. */
export const sectionBox = ({ title, body }: Section) => html`
  <fieldset class="section_box">
    <legend>${safeHtml(title, "text")}</legend>
    <div class="section_text_wrapper" ${ref(watchLength)}>${markup(body)}</div>
    <button type="button" class="button quiet" aria-expanded="false" hidden @click=${toggleFold}>Read More</button>
  </fieldset>`;

/** Whether a text is long shows only when its pictures and formulas have come. */
function watchLength(text?: Element): void {
  if (!text) return;
  const watch = new ResizeObserver(() => {
    if (text.scrollHeight <= text.clientHeight) return;
    watch.disconnect();
    text.classList.add("folded");
    text.nextElementSibling?.removeAttribute("hidden");
  });
  queueMicrotask(() => watch.observe(text.firstElementChild ?? text));
}

function toggleFold(event: Event): void {
  const button = event.currentTarget as HTMLElement;
  const isOpen = Boolean(button.previousElementSibling?.classList.toggle("unfolded"));
  button.setAttribute("aria-expanded", String(isOpen));
  button.textContent = isOpen ? "Read Less" : "Read More";
}
