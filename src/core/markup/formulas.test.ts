import { html } from "lit-html";
import { expect, test, vi } from "vitest";
import { expectError } from "../../../device/test";
import { drawTemplate } from "./templates";

const start = vi.hoisted(() => vi.fn<() => Promise<never>>());
vi.mock("./typesetter", () => ({ start }));

/** A page that has just begun, with a formula that waits for the typesetter. */
async function begin() {
  vi.resetModules();
  const { loadMathJax } = await import("./mathjax");
  const { safeHtml } = await import("./safehtml");
  drawTemplate(html`<main>${safeHtml("<math><mn>2</mn></math>", "content")}</main>`, document.body);
  const page = document.querySelector("main") as HTMLElement;
  await null;
  expect(page.style.maxHeight).toBe("0px");
  return { loadMathJax, page };
}

test("what takes the place of formulas while the typesetter loads is seen whole", async () => {
  start.mockReturnValue(new Promise(() => {}));
  const { page } = await begin();
  page.innerHTML = "<p>A thread</p>";
  await null;
  expect(page.style.maxHeight).toBe("");
});

test("without the typesetter a quiz begins all the same, and formulas are seen as the browser draws them", async () => {
  expectError("The formula typesetter failed");
  start.mockRejectedValue(new Error("A file is missing"));
  const { loadMathJax, page } = await begin();
  await new Promise<void>(loadMathJax);
  await expect.poll(() => page.style.maxHeight).toBe("");
  expect(page.textContent).toBe("2");
});
