import type { TemplateResult } from "lit-html";
import { closeLayer, openLayer } from "../../core/dialogs";

/** Lays a panel over the dimmed page. A tap beside it closes it, and so does the end of `life`. */
export function openPanel(
  life: AbortSignal,
  label: string,
  className: string,
  content?: TemplateResult,
): HTMLElement {
  const panel = openLayer({ class: className, "aria-label": label }, content, life);
  const close = () => closeLayer(panel);
  panel.parentElement?.addEventListener(
    "click",
    ({ target, currentTarget }) => target === currentTarget && close(),
  );
  return panel;
}
