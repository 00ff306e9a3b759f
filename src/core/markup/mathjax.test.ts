import { html, render } from "lit-html";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { loadMathJax } from "./mathjax";
import { safeHtml } from "./safehtml";

const draw = (markup: string) =>
  render(html`<label><input type="radio">${safeHtml(markup, "content")}</label>`, document.body);
const formulas = () => document.querySelectorAll("mjx-container");

test("goes on once: after a short time, and when the typesetter is there", async () => {
  vi.useFakeTimers();
  const impatient = vi.fn();
  loadMathJax(impatient);
  await vi.advanceTimersByTimeAsync(5000);
  expect(impatient).toHaveBeenCalledTimes(1);
  vi.useRealTimers();

  await new Promise<void>(loadMathJax);
  expect(impatient).toHaveBeenCalledTimes(1);
});

test("an option that is only a formula has a name", async () => {
  const formula =
    "<math><mfrac><msup><mi>x</mi><mn>2</mn></msup><msqrt><mi>y</mi></msqrt></mfrac><mo>+</mo><mn>1</mn></math>";
  draw(formula);
  await expect
    .element(page.getByRole("radio"))
    .toHaveAccessibleName(/^x to the power 2 over root of y \+ 1$/);
});

test("a formula is seen only in its place, also when its signs have to be fetched", async () => {
  await new Promise<void>(loadMathJax);
  draw("<math><mroot><mi>ℵ</mi><mi>𝔄</mi></mroot></math>");
  const formula = () => document.querySelector(".markup > *") as Element;
  do {
    await new Promise(requestAnimationFrame);
    const isInPlace = formula().localName === "mjx-container";
    expect(getComputedStyle(formula()).visibility).toBe(isInPlace ? "visible" : "hidden");
  } while (formula().localName === "math");
});

test("draws formulas from the app's own files, within the page, and keeps them for screen readers", async () => {
  const long = "<mi>a</mi><mo>+</mo><mn>1000</mn><mo>+</mo>".repeat(12);
  const markup = `
    <p>Root: <math><msqrt><mi>x</mi></msqrt><mo>∈</mo><mi>ℝ</mi><mi>बल</mi></math></p>
    <math display="block"><mi>x</mi><mo>=</mo>${long}<mn>1</mn></math>`;
  draw(markup);
  await expect.poll(formulas).toHaveLength(2);
  draw(markup);
  await new Promise(requestAnimationFrame);

  const [first, ...others] = formulas();
  expect(others).toHaveLength(1);
  expect(first.querySelector("mjx-assistive-mml msqrt")).not.toBeNull();
  expect(first.querySelector("mjx-utext")?.textContent, "letters that join").toBe("बल");
  expect(document.documentElement.scrollWidth).toBe(innerWidth);
  const requests = performance.getEntriesByType("resource").map(({ name }) => new URL(name).origin);
  expect(new Set(requests)).toEqual(new Set([location.origin]));
});
