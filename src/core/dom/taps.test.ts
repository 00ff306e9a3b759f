import { html, render } from "lit-html";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import "../../styles/index.css";
import { closeDialog, openLayer } from "../dialogs";
import { drawTemplate } from "../markup/templates";
import { lift, press, tap } from "./finger.fixture";
import { replaceWrappers } from "./page";
import { appears, guardTaps, tapRule } from "./taps";

const SPOT = [100, 50] as const;
const NEARBY = [115, 40] as const;
const ELSEWHERE = [100, 300] as const;

const taken = vi.fn();
let onFirst = () => {};

/** Milliseconds. It tells before from after, and else stands still, however long a busy machine takes. */
let clock = 0;

/** The app has looked at what changed, however busy the machine is. */
const drawn = () => new Promise((then) => requestAnimationFrame(() => setTimeout(then, 5)));

async function pass(milliseconds: number) {
  await drawn();
  clock += milliseconds;
}

const content = () => document.getElementById("content_wrapper") as HTMLElement;
const button = (words: string, top = 0, run = () => {}) => html`
  <button type="button" id=${words} style="position: fixed; top: ${top}px; left: 0; width: 200px; height: 100px"
    ?hidden=${words === "Hidden"} @click=${() => [taken(words), run()]}>${words}</button>`;

/** Three buttons on one spot, and one elsewhere. */
const buttons = (words: string) => html`
  ${button("Beneath")} ${button(words, 0, () => onFirst())} ${button("Hidden")} ${button("Other", 250)}`;

beforeEach(async () => {
  vi.spyOn(performance, "now").mockImplementation(() => (clock += 0.01));
  tapRule.isOn = true;
  guardTaps();
  replaceWrappers();
  render(buttons("First"), content());
  taken.mockClear();
  await drawn();
  // The finger of an earlier test is forgotten.
  dispatchEvent(new PointerEvent("pointercancel"));
});

afterEach(() => {
  vi.restoreAllMocks();
  tapRule.isOn = false;
  closeDialog();
});

test.each<[what: string, change: () => void, next: string]>([
  ["content drawn anew", () => drawTemplate(buttons("Second"), content()), "Second"],
  ["a button that gets another meaning", () => render(buttons("Second"), content()), "Second"],
  ["a layer", () => openLayer({ class: "curtain", "aria-label": "New" }, buttons("Second")), "Second"],
  ["what was hidden", () => document.getElementById("Hidden")?.removeAttribute("hidden"), "Hidden"],
  ["what lay beneath", () => document.getElementById("First")?.remove(), "Beneath"],
  ["a screen with the same button", () => appears(), "First"],
])("%s takes no second tap on the spot, but one elsewhere, and a later one", async (_, change, next) => {
  onFirst = change;
  await tap(SPOT);
  await tap(SPOT);
  await tap(NEARBY);
  expect(taken.mock.calls).toEqual([["First"]]);
  onFirst = () => {};
  await pass(350);
  await tap(SPOT);
  expect(taken.mock.lastCall).toEqual([next]);
  await tap(ELSEWHERE);
  expect(taken.mock.lastCall).toEqual(["Other"]);
});

test.each<[how: string, ends: string, move: (list: HTMLElement) => void]>([
  ["scrolls", "scroll", (list) => list.scrollTo(0, 100)],
  ["slides", "transitionend", (list) => Object.assign(list.style, { transition: "0.1s", top: "-90px" })],
])("what %s under the finger takes a tap a moment later, although a clock ticks by then", async (...row) => {
  const [, ends, move] = row;
  const list = html`
    <div id="list" style="position: fixed; top: 0; width: 200px; height: 150px; overflow: auto">
      ${["First", "Second", "Third"].map((words) => html`<div style="height: 100px">${words}</div>`)}
    </div>
    <time></time>`;
  drawTemplate(list, content());
  const moving = document.getElementById("list") as HTMLElement;
  moving.addEventListener("click", ({ target }) => taken((target as HTMLElement).textContent));
  await tap(SPOT);
  move(moving);
  await new Promise((ended) => moving.addEventListener(ends, ended));
  await pass(350);
  content().querySelector("time")?.append("0:59");
  await drawn();
  await tap(SPOT);
  expect(taken.mock.calls).toEqual([["First"], ["Second"]]);
});

test("a control that stays, or is drawn anew as it was, takes every tap", async () => {
  for (const change of [() => {}, () => drawTemplate(buttons("First"), content())]) {
    onFirst = change;
    for (let count = 0; count < 5; count++) await tap(SPOT);
    await drawn();
    await tap(NEARBY);
  }
  expect(taken).toHaveBeenCalledTimes(12);
});

test("the ring of a download takes every tap while it moves on", async () => {
  let percent = 0;
  function draw(): void {
    const ring = html`<button type="button" aria-label="Downloading, ${++percent}%"
      style="position: fixed; inset: 0" @click=${() => [taken(), draw()]}></button>`;
    render(ring, content());
  }
  draw();
  await drawn();
  for (let count = 0; count < 3; count++) await tap(SPOT);
  expect(taken).toHaveBeenCalledTimes(3);
});

test("what has just come takes quick taps from the first that is meant for it", async () => {
  onFirst = () => drawTemplate(buttons("First"), content());
  await tap(ELSEWHERE);
  appears();
  await drawn();
  for (let count = 0; count < 3; count++) await tap(SPOT);
  expect(taken).toHaveBeenCalledTimes(4);
});

test("keys, screen readers and scripts are never held up", async () => {
  onFirst = () => drawTemplate(buttons("Second"), content());
  await tap(SPOT);
  const second = document.getElementById("Second");
  second?.click();
  // A screen reader may click like a finger, but none has come down.
  second?.dispatchEvent(new PointerEvent("click", { bubbles: true, detail: 1 }));
  expect(taken.mock.calls).toEqual([["First"], ["Second"], ["Second"]]);
});

test("what comes while the finger is down does not take its tap; a finger that slips taps all the same", async () => {
  await press(SPOT);
  render(buttons("Second"), content());
  await lift(SPOT);
  expect(taken).not.toHaveBeenCalled();

  await pass(350);
  await press(SPOT);
  await lift(ELSEWHERE);
  expect(taken.mock.calls).toEqual([["Other"]]);
});

test("a tap that waited while a screen was drawn is not for it, wherever it is", async () => {
  appears();
  await press(ELSEWHERE);
  await lift(ELSEWHERE);
  expect(taken).not.toHaveBeenCalled();
});

test("a refused tap ticks nothing, follows no link and reaches no handler of its parts", async () => {
  const handled = vi.fn();
  onFirst = () =>
    drawTemplate(
      html`<label style="position: fixed; inset: 0" @pointerdown=${handled} @mousedown=${handled}>
        <input type="checkbox" />Right</label>`,
      content(),
    );
  await tap(SPOT);
  await tap(SPOT);
  const box = document.querySelector("input");
  expect(box?.checked).toBe(false);
  expect(handled).not.toHaveBeenCalled();
  await pass(350);
  await tap(SPOT);
  expect(box?.checked).toBe(true);
});

test("a detail that a control gets under the finger takes no tap away", async () => {
  await press(SPOT);
  document.getElementById("First")?.append(" 11%");
  await drawn();
  await lift(SPOT);
  expect(taken.mock.calls).toEqual([["First"]]);
});
