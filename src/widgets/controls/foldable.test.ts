/*
 * Checks the height to which a long text is folded, polling because the measuring follows the
 * drawing.
 */
import { html } from "lit-html";
import { expect, test } from "vitest";
import { drawTemplate } from "../../core/markup/templates";
import { foldable } from "./foldable";

const words = "The charge of a small body is spread evenly. ".repeat(20);

test.each([
  ["the lines that show whole", html`<p style="font-size: 15px; line-height: 21px">${words}</p>`, 82],
  ["the top of a line that is too high to show whole", html`<p style="font-size: 120px">${words}</p>`, 100],
])("a long text begins with %s", async (_, text, height) => {
  drawTemplate(foldable(text), document.body);
  await expect.poll(() => document.querySelector(".fold")?.clientHeight).toBe(height);
});
