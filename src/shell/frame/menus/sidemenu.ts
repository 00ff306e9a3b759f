import { html, type TemplateResult } from "lit-html";
import { setInert } from "../../../core/dom/inert";
import { scroller } from "../../../core/dom/page";
import { onSwipe, type Point } from "../../../core/dom/swipe";
import { drawTemplate } from "../../../core/markup/templates";
import { closesOnBack } from "../back/back";
import "./sidemenu.css";

/** How far from the left edge a swipe may begin; the system's own back gesture takes the outer part. */
const EDGE = 64;

/** While the screen lives, a swipe from the left edge opens its menu. */
export function opensOnSwipe(open: () => void, life: AbortSignal): void {
  const wrapper = scroller();
  const right = ({ x }: Point) => x <= EDGE && !isSideMenuOpen() && open();
  if (wrapper) onSwipe(wrapper, { right }, life);
}

/**
 * Slides the menu in over a screen, whose end closes it too. Any tap closes it, also one on an entry, which
 * does its work first; so do a swipe to the left and Escape.
 */
export function openSideMenu(content: TemplateResult, life: AbortSignal): void {
  const wrapper = scroller();
  if (!wrapper || isSideMenuOpen()) return;
  for (const region of wrapper.children) setInert(region, true);
  const menu = html`
    <div class="tss-bg tss-bg--open" @click=${closeSideMenu}>
      <nav id="touchSideSwipe" class="tss--open" aria-label="Menu" tabindex="-1">${content}</nav>
    </div>`;
  drawTemplate(menu, wrapper, false);
  document.getElementById("touchSideSwipe")?.focus();
  const backdrop = wrapper.querySelector<HTMLElement>(".tss-bg");
  if (backdrop) onSwipe(backdrop, { left: closeSideMenu });
  life.addEventListener("abort", closeSideMenu, { once: true });
}

export function isSideMenuOpen(): boolean {
  return document.querySelector(".tss--open") !== null;
}

/** True when it was open. */
function closeSideMenu(): boolean {
  const menu = document.querySelector(".tss-bg");
  if (!menu) return false;
  menu.remove();
  for (const region of scroller()?.children ?? []) setInert(region, false);
  document.querySelector<HTMLElement>(".tss-label")?.focus();
  return true;
}

closesOnBack("menu", closeSideMenu);
window.addEventListener("keydown", ({ key }) => key === "Escape" && closeSideMenu());
