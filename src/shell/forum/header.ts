import type { TemplateResult } from "lit-html";
import { drawTemplate } from "../../core/markup/templates";
import { renderHeader } from "../frame/header";

/** "Back", the title, and the signs that a screen has of its own. */
export function renderForumHeader(title: string, signs?: TemplateResult): void {
  renderHeader(title, { search: false, rightMenu: false });
  const header = document.getElementById("header");
  if (header && signs) drawTemplate(signs, header, false);
}
