import { html, type TemplateResult } from "lit-html";
import { platform } from "../../native";

export const WEB_ADDRESS = /\b((?:https?|ftp|file):\/\/[-\w+&@#/%?=~|!:,.;]*[-\w+&@#/%=~|])/i;

export function capitalizeFirstLetter(text: string): string {
  return text.charAt(0).toUpperCase() + text.slice(1);
}

export function capitalizeFirstLetterAllWords(text: string): string {
  return text.replace(/\S+/g, capitalizeFirstLetter);
}

/** "1,00,000" for a hundred thousand. By hand: a slow phone takes 0.1 s to set up the browser's own formats. */
export function getNumberFormat(number: number | string): string {
  const rounded = String(Number(Number(number).toFixed(3)));
  return rounded.replace(/\d+/, (whole) => whole.replace(/\B(?=(\d\d)*\d{3}$)/g, ","));
}

/** The text with its web addresses as links, which open in the device's browser. */
export function replaceURLWithHTMLLinks(text: string): TemplateResult {
  // Splitting by an expression with a group keeps the addresses, at the odd places.
  return html`${text.split(WEB_ADDRESS).map((part, place) => (place % 2 ? link(part) : part))}`;
}

function link(url: string): TemplateResult {
  const open = (event: Event) => {
    event.preventDefault();
    platform.openBrowser(url);
  };
  return html`<a href=${url} @click=${open}>${url}</a>`;
}

/** The query of an address, by key. A plus sign stays one, as in e-mail addresses. */
export function extractQueryParam(url = location.href): Partial<Record<string, string>> {
  const query = /\?([^#]*)/.exec(url)?.[1] ?? "";
  return Object.fromEntries(new URLSearchParams(query.replaceAll("+", "%2B")));
}

/** "61:40", a position in a lecture: minutes are not made into hours, so that it can be read back. */
export function getPositionText(seconds: number | string): string {
  const whole = Number.parseInt(String(seconds), 10) || 0;
  return [Math.floor(whole / 60), whole % 60].map((part) => String(part).padStart(2, "0")).join(":");
}

/** For markup that is put together as a string; a template escapes by itself. */
export function escapeMarkup(text: string): string {
  return text
    .replaceAll("&", "&amp;")
    .replaceAll("<", "&lt;")
    .replaceAll(">", "&gt;")
    .replaceAll('"', "&quot;");
}
