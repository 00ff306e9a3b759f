import { html } from "lit-html";
import { scrollPage } from "../../../core/dom/page";
import { onSwipe } from "../../../core/dom/swipe";
import { drawTemplate } from "../../../core/markup/templates";

export interface Tab {
  id: string;
  label: string;
  /** Marks the tab itself, so that a refusal leaves the strip as it was. */
  open(isSwiped: boolean): void;
  /** Until this says that there is something behind it, the tab doesn't show. */
  hasContent?: Promise<boolean>;
}

/** Puts the tabs under the header. A swipe over the page turns to the neighbouring one. */
export function showTabs(tabs: readonly Tab[], life: AbortSignal): void {
  const [header, content] = ["header_wrapper", "content_wrapper"].map((id) => document.getElementById(id));
  if (!header || !content || !tabs.length) return;
  drawTemplate(selection_wrapper(tabs), header, false);
  for (const { id, hasContent } of tabs) {
    hasContent?.then((isThere) => {
      if (isThere && !life.aborted) document.getElementById(id)?.removeAttribute("hidden");
    });
  }
  onSwipe(content, { left: courseViewNextPage, right: courseViewPrevPage }, life);
}

/** Marks the tab, and slides the strip so that its neighbours are in sight. */
export function showSelectedItem(id: string): void {
  document.getElementById("header")?.setAttribute("data-tab", id);
  for (const tab of buttons()) {
    tab.setAttribute("aria-selected", String(tab.id === id));
    if (tab.id === id) tab.parentElement?.scrollTo(tab.offsetLeft + (tab.offsetWidth - innerWidth) / 2, 0);
  }
}

const courseViewNextPage = () => turn(1);
const courseViewPrevPage = () => turn(-1);

function turn(step: number): void {
  const shown = buttons().filter(({ hidden }) => !hidden);
  const active = shown.findIndex((tab) => tab.getAttribute("aria-selected") === "true");
  shown[active + step]?.dispatchEvent(new Event("swiped"));
}

const buttons = () => [...document.querySelectorAll<HTMLElement>("#selection_wrapper > .selection_items")];

function choose(tab: Tab, isSwiped: boolean): void {
  scrollPage();
  tab.open(isSwiped);
}

const selection_wrapper = (tabs: readonly Tab[]) => html`
  <div id="selection_wrapper" class="tabs" role="tablist">
    ${tabs.map(
      (tab) => html`
        <button type="button" role="tab" id=${tab.id} class="selection_items" aria-selected="false" ?hidden=${tab.hasContent !== undefined}
          @click=${() => choose(tab, false)} @swiped=${() => choose(tab, true)}>${tab.label}</button>`,
    )}
  </div>`;
