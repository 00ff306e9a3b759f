/*
 * Moves a page element into a modal layer and puts it back when the layer closes. A caller gets
 * the element from `dialogElement`, passes it to `openModal` and fills it only then, because
 * opening first closes a dialog that already holds the element, and closing empties it. No list of
 * open dialogs is kept: the layer is found among the element's ancestors.
 */
import { html, type TemplateResult } from "lit-html";
import { closeLayer, openLayer } from "../../../core/dialogs/layer";
import { icon } from "../../../core/markup/icons";
import { safeNodes } from "./markup";
import { getAjxResponse } from "./requests";

interface Look {
  title: string;
  width: number;
  height?: number;
  className?: string;
  buttons?: TemplateResult;
  draggable?: boolean;
}

/** The page's element of that id, or a new one where the page has none. */
export function dialogElement(id: string): HTMLElement {
  return document.getElementById(id) ?? Object.assign(document.createElement("div"), { id });
}

/** Shows an element in a modal dialog. When that closes, the element goes back to where it was, empty. */
export function openModal(element: HTMLElement, look: Look): void {
  const { title, width, height = 0, className = "", buttons, draggable = true } = look;
  closeModal(element);
  // Marks the element's place in the page. For a new element without a parent, this `before` and
  // the later `replaceWith` both do nothing.
  const place = document.createComment("");
  element.before(place);
  const layer = openLayer(
    { class: `kit_dialog ${className}`, "aria-label": title },
    html`
      <header @pointerdown=${draggable ? (event: PointerEvent) => drag(layer, event) : undefined}>
        <h2>${title}</h2>
        <button type="button" aria-label="Close" @click=${() => closeLayer(layer)}>${icon("close")}</button>
      </header>
      <div class="kit_dialog_body">${element}</div>
      ${buttons && html`<footer>${buttons}</footer>`}`,
  );
  // The height is a lower bound that gives way to a small window: 600 asked for in a window 500
  // pixels high gives 484.
  Object.assign(layer.style, { width: `${width}px`, minHeight: `min(${height}px, 100vh - 16px)` });
  layer.addEventListener("keydown", ({ key }) => key === "Escape" && closeLayer(layer));
  layer.addEventListener("dialogclose", () => {
    element.replaceChildren();
    place.replaceWith(element);
  });
}

export const isModal = (element: Element) => element.closest(".kit_dialog") !== null;

export function closeModal(element: Element): void {
  const layer = element.closest(".kit_dialog");
  if (layer) closeLayer(layer);
}

function drag(layer: HTMLElement, start: PointerEvent): void {
  // A position that is not yet in the inline style parses to NaN and counts as 0. From left 100, a
  // press at x 300 and a pointer at 340 give 140px.
  const [left, top] = [Number.parseFloat(layer.style.left) || 0, Number.parseFloat(layer.style.top) || 0];
  const held = new AbortController();
  const move = ({ clientX, clientY }: PointerEvent) => {
    layer.style.left = `${left + clientX - start.clientX}px`;
    layer.style.top = `${top + clientY - start.clientY}px`;
  };
  addEventListener("pointermove", move, { signal: held.signal });
  // `held` serves as the options because it has a `signal`. Whichever event ends the drag aborts
  // it, which removes the move listener and both of these.
  for (const end of ["pointerup", "pointercancel"]) addEventListener(end, () => held.abort(), held);
}

/** One of the portal's forms. */
export async function fetchForm(url: string): Promise<Node | string> {
  const markup = await getAjxResponse(url);
  return markup === undefined ? "The form could not be loaded. Please try again." : safeNodes(markup, "form");
}

export async function login_popup(): Promise<void> {
  const form = await fetchForm("/load/login/form");
  const element = dialogElement("login-popup");
  openModal(element, { title: "Login Form", width: 450 });
  // After a failed request `form` is a string, which shows as plain text.
  element.replaceChildren(form);
  element.querySelector<HTMLElement>("input:not([type=hidden])")?.focus();
}
