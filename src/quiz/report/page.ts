import { html, type TemplateResult } from "lit-html";
import { hideMenuIcons } from "../../core/dom/page";
import { drawTemplate } from "../../core/markup/templates";
import { isQuizBreak, quizArea, scrollToTop } from "../place/area";

/** The quiz area; a screen that has none gets one in place of its content. */
export function resultArea(): HTMLElement {
  const content = document.getElementById("content_wrapper");
  const hasArea = isQuizBreak() || document.getElementById("quiz_wrapper");
  if (content && !hasArea) drawTemplate(html`<div id="quiz_wrapper"></div>`, content);
  return quizArea();
}

export function drawResult(template: TemplateResult): HTMLElement {
  const area = resultArea();
  drawTemplate(template, area);
  scrollToTop(area);
  return area;
}

/** A break's dialog has a footer of its own. */
export function quizFooter(): Element | null {
  return document.querySelector(
    `${isQuizBreak() ? "#quiz_breaks_outer_wrapper" : "#wrapper"} #footer_wrapper`,
  );
}

/** What leads through a running quiz has no use on its result. */
export function removeQuizControls(): void {
  quizFooter()?.replaceChildren();
  hideMenuIcons([".quiz_header_menu", ".quiz_menu_button", ".resource_quiz_menu_button"]);
}

export function setTitle(title: string | undefined): void {
  const heading = document.querySelector("#header_wrapper .title_text");
  if (heading && title !== undefined && !isQuizBreak()) heading.textContent = title;
}
