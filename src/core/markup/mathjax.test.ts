import { html, render, type TemplateResult } from "lit-html";
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { getMathJax, loadMathJax } from "./mathjax";
import { safeHtml } from "./safehtml";

/** Each formula takes as long as on a cheap phone: on a fast machine none would wait. */
vi.mock(import("./typesetter"), async (importOriginal) => {
  const { start } = await importOriginal();
  return {
    async start() {
      const mathjax = await start();
      const typeset = mathjax.typesetPromise;
      mathjax.typesetPromise = async (elements) => {
        const end = performance.now() + 4 * elements.length;
        await typeset(elements);
        while (performance.now() < end);
      };
      return mathjax;
    },
  };
});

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

test("a page that shows before the typesetter is there stays whole, also when more comes to it", async () => {
  vi.resetModules();
  const slow = await import("./mathjax");
  const { safeHtml } = await import("./safehtml");
  const lines = (count: number) =>
    Array.from({ length: count }, () => safeHtml(`${FORMULA} gives`, "content"));
  vi.useFakeTimers();
  const inTime = slow.mathJaxInTime();
  await vi.advanceTimersByTimeAsync(5000);
  expect(await inTime).toBeUndefined();
  vi.useRealTimers();

  const page = drawPage(html`${lines(200)}`);
  await slow.getMathJax();
  render(html`${lines(1)}`, page.appendChild(document.createElement("div")));
  expect(waiting()).toBeGreaterThan(1);
  const first = page.firstElementChild as Element;
  while (waiting()) {
    await new Promise(requestAnimationFrame);
    expect(isSeen(first)).toBe(true);
  }
  await expect.poll(() => page.getAttribute("style")).toBeFalsy();
});

test("an option that is only a formula has a name", async () => {
  const formula =
    "<math><mfrac><msup><mi>x</mi><mn>2</mn></msup><msqrt><mi>y</mi></msqrt></mfrac><mo>+</mo><mn>1</mn></math>";
  draw(formula);
  await expect
    .element(page.getByRole("radio"))
    .toHaveAccessibleName(/^x to the power 2 over root of y \+ 1$/);
});

function isSeen(element: Element): boolean {
  const { x, y, width, height } = element.getBoundingClientRect();
  return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
}

/** The first such element, at the moment when it comes into sight. */
async function firstSeen(selector: string): Promise<Element> {
  for (;;) {
    await new Promise(requestAnimationFrame);
    const element = document.querySelector(selector);
    if (element && isSeen(element)) return element;
  }
}

/** A screen's content in the frame that scrolls it. */
function drawPage(content: TemplateResult): HTMLElement {
  const place = document.body.appendChild(document.createElement("div"));
  onTestFinished(() => place.remove());
  render(html`<div style="height: 400px; overflow: auto"><main>${content}</main></div>`, place);
  return place.querySelector("main") as HTMLElement;
}

test("a formula is seen only in its place, also when its signs have to be fetched", async () => {
  await getMathJax();
  drawPage(html`${safeHtml("<math><mroot><mi>ℵ</mi><mi>𝔄</mi></mroot></math>", "content")}`);
  expect((await firstSeen("main .markup > *")).localName).toBe("mjx-container");
  expect(document.fonts.status).toBe("loaded");
});

const FORMULA =
  "<math><mfrac><mrow><mi>q</mi><mi>Q</mi></mrow><msup><mi>r</mi><mn>2</mn></msup></mfrac><mo>+</mo><msqrt><mi>x</mi></msqrt></math>";
const lines = (count: number) =>
  Array.from({ length: count }, (_, line) => html`${safeHtml(`${FORMULA} gives`, "content")}<b>${line}</b>`);
const waiting = () => document.querySelectorAll(":not(mjx-assistive-mml) > math").length;

test("hundreds of formulas come bit by bit, and nothing moves that is seen, also by who goes on to the end", async () => {
  await getMathJax();
  const page = drawPage(html`${lines(300)}`);
  const frame = page.parentElement as HTMLElement;
  await firstSeen("main b");
  expect(waiting()).toBeGreaterThan(0);

  const places = new Map<Element, number>();
  while (waiting()) {
    if (frame.scrollTop === 0 && waiting() < 250) {
      frame.scrollTop = frame.scrollHeight / 2;
      places.clear();
    }
    for (const label of page.querySelectorAll("b")) {
      if (!isSeen(label)) continue;
      const { top } = label.getBoundingClientRect();
      // The browser keeps a scrolled page in its place to the pixel.
      expect(Math.abs(top - (places.get(label) ?? top))).toBeLessThan(1.5);
      places.set(label, top);
    }
    await new Promise(requestAnimationFrame);
  }
  expect(places.size).toBeGreaterThan(5);
  expect(page.getAttribute("style")).toBeFalsy();
});

test("excerpts, too, are typeset from where the student looks", async () => {
  await getMathJax();
  const excerpt = (line: TemplateResult) =>
    html`<div style="max-height: 60px; overflow: hidden">${line}</div>`;
  drawPage(html`<style>main .markup { display: contents }</style>${lines(300).map(excerpt)}`);
  expect((await firstSeen("main .markup > *")).localName).toBe("mjx-container");
  expect(waiting()).toBeGreaterThan(0);
});

test("a screen that comes while formulas are under way is seen whole", async () => {
  await getMathJax();
  const page = drawPage(html`${lines(300)}`);
  await firstSeen("main b");
  page.innerHTML = "<p>A thread</p>";
  await expect.poll(() => page.getAttribute("style")).toBeFalsy();
});

test("a question shows with all its formulas", async () => {
  await getMathJax();
  drawPage(html`<section data-formulas="at once">${lines(100)}</section>`);
  await firstSeen("main b");
  expect(waiting()).toBe(0);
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
