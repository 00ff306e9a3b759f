import { html } from "lit-html";
import { drawTemplate } from "../../core/markup/templates";
import { renderHeader } from "../base/header";

/** The place below the tabs of the chapter screen. */
export const CHAPTER_REGION = "chapter_content_wrapper";

export const hasChapterRegion = () => document.getElementById(CHAPTER_REGION) !== null;

/** Gives a list that isn't shown among the chapter's tabs a header and a region of its own. */
export function standAlone(title: string): void {
  renderHeader(title, { search: false, rightMenu: false });
  const content = document.getElementById("content_wrapper");
  if (content) drawTemplate(html`<div id=${CHAPTER_REGION} class="page lists cards"></div>`, content);
}
