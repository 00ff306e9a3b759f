import { html, type TemplateResult } from "lit-html";
import { closeLayer, openLayer } from "../../core/dialogs";
import { icon, iconButton } from "../../core/markup/icons";

interface Popup {
  title: string;
  /** Rises from the lower edge, in place of standing in the middle. */
  isSheet?: boolean;
  /** A tap beside it closes it. */
  isLight?: boolean;
  content(close: () => void): TemplateResult;
}

/** Lays a box over the dimmed screen. It goes with the back key, and with the screen. */
export function openPopup(life: AbortSignal, { title, isSheet, isLight, content }: Popup): void {
  const close = () => closeLayer(layer);
  const layer = openLayer(
    { class: `store_popup ${isSheet ? "sheet" : "dialog"}`, "aria-label": title },
    html`<h2>${title}</h2>${content(close)}`,
    life,
  );
  const dim = layer.parentElement;
  if (isLight) dim?.addEventListener("click", ({ target }) => target === dim && close());
}

export const popupCloser = (close: () => void) => iconButton("close_popup", "close", "Close", close);

export const doneSign = html`<span class="done_sign">${icon("check")}</span>`;
