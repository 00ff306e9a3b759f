import { html } from "lit-html";
import { afterEach, beforeEach, expect, vi } from "vitest";
import { page } from "vitest/browser";
import { choice, type Draft, numbered } from "../../../device/content/drafts";
import { device, expectError } from "../../../device/test";
import { setServerClientOffset } from "../../core/clock";
import { CONTROLLER } from "../../core/controller";
import { openLayer } from "../../core/dialogs";
import { childrenOf, saveRecord } from "../../core/objectstore";
import { installWorkerTimers } from "../../core/time/workertimers";
import { Attempt, resultsOf } from "../../services/quiz/attempt";
import { handleBackClick } from "../../shell/frame/back/back";

export const NID = "82121";

/** Ten minutes. */
export const TIMED = { time_limit: "600" };

/** Four marks for "right", one off for "wrong". */
export const choices = (count: number) =>
  Array.from({ length: count }, (_, index) => choice(`<p>Riddle ${index + 1}</p>`, "*right", "wrong"));

/** What the portal answers in this test, by the beginning of the address behind `/api/`. */
export const replies = new Map<string, unknown>();

/** Puts a quiz of its own on the device, and its questions on the portal. Gives their ids. */
export function provide(
  fields: object | ((nids: string[]) => object),
  drafts: Draft[] = choices(3),
): string[] {
  const questions = numbered(drafts, "9", { nid: "1", title: "" });
  const nids = questions.map(({ nid }) => nid);
  const own = typeof fields === "function" ? fields(nids) : fields;
  saveRecord("quiz", NID, { nid: NID, title: "Riddles", type: "certificate", quiz_always: "1", ...own });
  const answer = device.portal.answer.bind(device.portal);
  replies.set("getquestionsforquiz", questions);
  vi.spyOn(device.portal, "answer").mockImplementation((url, body) => {
    const own = [...replies].find(([address]) => url.includes(`/api/${address}`));
    return own ? { status: 200, data: JSON.stringify(own[1]) } : answer(url, body);
  });
  return nids;
}

/** From now on the store takes no records of that type or, without one, none at all. The result ends it. */
export function refuse(refused?: string): () => void {
  const spy = vi.spyOn(device.platform, "saveObject").mockImplementation((type, ...rest) => {
    if (type === (refused ?? type)) throw new Error("The disk is full");
    device.store.saveObject(type, ...rest);
  });
  expectError("The disk is full");
  return () => spy.mockRestore();
}

/** The dialog of a lecture's break, as the player lays it over the lecture. */
export const openBreak = () =>
  openLayer(
    { id: "quiz_breaks_outer_wrapper", "aria-label": "Break" },
    html`
      <button type="button" id="continue_to_video" hidden>Continue</button>
      <div id="quiz_wrapper"><div id="break_quiz_wrapper_${NID}"></div></div>
      <div id="footer_wrapper"></div>`,
  );

export async function tap(...names: (string | RegExp)[]): Promise<void> {
  for (const name of names) {
    const button = page.getByRole("button", { name, exact: true }).last();
    await expect.element(button).toBeVisible();
    (button.element() as HTMLElement).click();
  }
}

export const choose = (option: string) => (page.getByLabelText(option).element() as HTMLElement).click();

export async function answer(...options: string[]): Promise<void> {
  for (const option of options) {
    choose(option);
    await tap("Next");
  }
}

export const sees = (text: string) => expect.poll(() => document.body.textContent).toContain(text);

/** Leaves a test by the back key. */
export async function leave(): Promise<void> {
  handleBackClick();
  await sees("Do you want to exit from the quiz?");
  await tap("Ok");
  await expect.poll(() => CONTROLLER.activeViewName).not.toBe("Certificatequiz");
}

/** The student looks at another app. */
export function hide(): void {
  const hidden = vi.spyOn(document, "hidden", "get").mockReturnValue(true);
  document.dispatchEvent(new Event("visibilitychange"));
  hidden.mockRestore();
}

export const attempts = () => childrenOf("quiz", NID, "quiz_result", Attempt);

/** What the newest attempt in the store holds for each question. */
export const stored = (field: "points_awarded" | "is_skipped" | "time_taken") =>
  resultsOf(attempts().at(-1) as Attempt).map((result) => result[field]);

export function loggedMessages(): string[] {
  const last = device
    .calls("saveObject")
    .filter(({ values }) => values[0] === "quiz_log")
    .at(-1);
  return Array.from(
    `${JSON.parse(String(last?.values[3])).attempt_log}`.matchAll(/message-(.*)\r\n/g),
    ([, text]) => text,
  );
}

/** The page's timers of one second, which tick only when a test says so. */
const timers = new Map<number, () => void>();
let lastId = 0;

/** Moves the clock, then lets them tick once. */
export function pass(seconds: number): void {
  vi.setSystemTime(Date.now() + 1000 * seconds);
  for (const run of [...timers.values()]) run();
}

beforeEach(() => {
  installWorkerTimers();
  // The clock stands still, and no late answer of the portal moves it.
  vi.setSystemTime(Date.now());
  device.portal.force("/api/gettime", 500);
  setServerClientOffset(0);
  const { setInterval: start, clearInterval: stop } = globalThis;
  vi.stubGlobal("setInterval", (run: () => void, period: number) => {
    if (period !== 1000) return start(run, period);
    timers.set(--lastId, run);
    return lastId;
  });
  vi.stubGlobal("clearInterval", (id: number) => timers.delete(id) || stop(id));
});

afterEach(() => {
  // No submission goes on waiting for the portal into the next test.
  hide();
  timers.clear();
  replies.clear();
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});
