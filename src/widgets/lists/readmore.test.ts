/*
 * Draws a card whose short excerpt fits at first, then widens its picture and expects the button
 * that `watchLength` reveals.
 */
import { html } from "lit-html";
import { ref } from "lit-html/directives/ref.js";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { nextPicture } from "../../core/life/life";
import { drawTemplate } from "../../core/markup/templates";
import { readMore, watchLength } from "./readmore";
import "../../styles/cards.css";

test("the rest of an excerpt is offered also when a picture pushes it out of sight only later", async () => {
  const text = html`<div class="markup"><div>One line<br>and <img alt="" width="1" height="1"> another</div></div>`;
  drawTemplate(
    html`<div class="card"><div class="excerpt" ${ref(watchLength)}>${text}</div>${readMore()}</div>`,
    document.body,
  );
  const button = page.getByRole("button", { name: "Read More" });
  await nextPicture();
  // A button with the `hidden` attribute has no place among the roles, so the query finds none.
  expect(button.query()).toBeNull();
  // The picture is observed as a part of the excerpt, so its new size alone sets off another
  // measuring.
  document.querySelector("img")?.setAttribute("width", "2000");
  await expect.element(button).toBeVisible();
});
