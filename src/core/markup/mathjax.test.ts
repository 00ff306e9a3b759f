import { expect, test, vi } from "vitest";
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

test("draws formulas from the app's own files, within the page, and keeps them for screen readers", async () => {
  const long = "<mi>a</mi><mo>+</mo><mn>1000</mn><mo>+</mo>".repeat(12);
  document.body.innerHTML = `
    <p>Root: <math><msqrt><mi>x</mi></msqrt><mo>∈</mo><mi>ℝ</mi></math></p>
    <math display="block"><mi>x</mi><mo>=</mo>${long}<mn>1</mn></math>`;
  await typeset(document.body);
  await typeset(document.body);

  const formulas = document.querySelectorAll("mjx-container");
  expect(formulas).toHaveLength(2);
  expect(formulas[0].querySelector("mjx-assistive-mml msqrt")).not.toBeNull();
  expect(document.documentElement.scrollWidth).toBe(innerWidth);
  const requests = performance.getEntriesByType("resource").map(({ name }) => new URL(name).origin);
  expect(new Set(requests)).toEqual(new Set([location.origin]));
});
