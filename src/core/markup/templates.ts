import { render, type TemplateResult } from "lit-html";

/**
 * Draws a template into a page element, in place of its content or behind it. The nodes are always new:
 * a screen that draws again starts from the template, not from what a student or a script left there.
 * A template that can't be drawn leaves the element as it is.
 */
export function drawTemplate(template: TemplateResult, target: Element, replace = true): void {
  const drawn = document.createDocumentFragment();
  render(template, drawn);
  if (replace) target.replaceChildren(drawn);
  else target.append(drawn);
}
