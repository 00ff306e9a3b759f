import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { loadMathJax, typeset } from "./mathjax";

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
  document.body.innerHTML = `<label><input type="radio">${formula}</label>`;
  await typeset(document.body);
  await expect
    .element(page.getByRole("radio"))
    .toHaveAccessibleName(/^x to the power 2 over root of y \+ 1$/);
});

test("draws formulas from the app's own files, within the page, and keeps them for screen readers", async () => {
  const long = "<mi>a</mi><mo>+</mo><mn>1000</mn><mo>+</mo>".repeat(12);
  document.body.innerHTML = `
    <p>Root: <math><msqrt><mi>x</mi></msqrt><mo>∈</mo><mi>ℝ</mi><mi>बल</mi></math></p>
    <math display="block"><mi>x</mi><mo>=</mo>${long}<mn>1</mn></math>`;
  await typeset(document.body);
  await typeset(document.body);

  const formulas = document.querySelectorAll("mjx-container");
  expect(formulas).toHaveLength(2);
  expect(formulas[0].querySelector("mjx-assistive-mml msqrt")).not.toBeNull();
  expect(formulas[0].querySelector("mjx-utext")?.textContent, "letters that join").toBe("बल");
  expect(document.documentElement.scrollWidth).toBe(innerWidth);
  const requests = performance.getEntriesByType("resource").map(({ name }) => new URL(name).origin);
  expect(new Set(requests)).toEqual(new Set([location.origin]));
});
