import { render, type TemplateResult } from "lit-html";
import { isInert, setInert } from "../dom/inert";
import { appears } from "../dom/taps";
import { currentLife } from "../life/life";
import "./dialogs.css";

type Attributes = { id?: string; class?: string } & (
  | { "aria-label": string }
  | { "aria-labelledby": string }
);

const watch = new MutationObserver(coverPage);

/**
 * Lays a layer over the page and everything on it. Its element raises "dialogclose" when the layer closes.
 * An empty layer shows and blocks nothing until something is drawn into it. It closes at the latest when `life` ends,
 * which is that of the screen on display.
 */
export function openLayer(
  attributes: Attributes,
  content?: TemplateResult,
  life = currentLife(),
): HTMLElement {
  const layer = document.createElement("div");
  for (const [name, value] of Object.entries({ role: "dialog", tabindex: "-1", ...attributes })) {
    layer.setAttribute(name, value);
  }
  if (content) render(content, layer);

  const before = document.activeElement;
  layer.addEventListener("dialogclose", () => before instanceof HTMLElement && before.focus());

  const overlay = document.createElement("div");
  overlay.className = "ui-widget-overlay ui-front custom-overlay";
  overlay.append(layer);
  document.body.append(overlay);
  watch.observe(document.body, { childList: true });
  watch.observe(layer, { childList: true });
  coverPage();
  appears(layer);
  if (life.aborted) closeLayer(layer);
  else life.addEventListener("abort", () => closeLayer(layer), { once: true });
  return layer;
}

export function closeLayer(layer: Element): void {
  if (!layer.isConnected) return;
  layer.parentElement?.remove();
  coverPage();
  appears(document.body);
  layer.dispatchEvent(new Event("dialogclose"));
}

/** Closes all that lies over the page. True when something did, or with `force`. */
export function closeDialog(force = false): boolean {
  const layers = openLayers();
  for (const layer of layers.reverse()) closeLayer(layer);
  return force || layers.length > 0;
}

/** The topmost first. */
export function layersAbove(layer: Element): HTMLElement[] {
  const isAbove = (other: Element) =>
    layer.compareDocumentPosition(other) === Node.DOCUMENT_POSITION_FOLLOWING;
  return openLayers().filter(isAbove).reverse();
}

/** The open layers, from the lowest to the topmost. */
function openLayers(): HTMLElement[] {
  return Array.from(document.querySelectorAll<HTMLElement>(".custom-overlay > [role=dialog]"));
}

/** What lies beneath the topmost layer can't be touched, focused or read out. What is put above it can. */
function coverPage(): void {
  let top: HTMLElement | undefined;
  for (const layer of openLayers()) {
    const isVacant = layer.matches(":empty");
    layer.parentElement?.classList.toggle("vacant", isVacant);
    if (!isVacant) top = layer;
  }
  let beneath = top !== undefined;
  for (const element of document.body.children) {
    if (element === top?.parentElement) beneath = false;
    setInert(element, beneath);
  }
  const focused = document.activeElement;
  if (focused && (focused === document.body || isInert(focused))) top?.focus();
}
