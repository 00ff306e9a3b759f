/*
 * Takes a long test in the real screen and prints what a timer tick, the Next button and the idle
 * work cost near its start and near its end. The portal's answer for the questions is replaced by
 * a prepared one. The page's setInterval and requestIdleCallback only store their callbacks, so
 * the test itself decides when these run and can time them alone. The fastest of the rounds is
 * printed for each step.
 */
import { test } from "vitest";
import { install } from "../../device";
import { choice, numbered } from "../../device/content/drafts";
import { stringify } from "../../src/native/json";

const QUESTIONS = 200;
const ROUNDS = 5;

// The native objects must be there before the app's modules load.
const device = install({ persistent: false });
const { launch, open } = await import("../../device/screens/open");
const { installWorkerTimers } = await import("../../src/core/time/workertimers");

const drafts = Array.from({ length: QUESTIONS }, () => choice("<p>Which one?</p>", "*A", "B", "C", "D"));
const data = stringify(numbered(drafts, "9", { nid: "1", title: "" }));
const answer = device.portal.answer.bind(device.portal);
// Only the request for the questions gets the prepared data; other requests go to the portal's own
// method, which was bound beforehand because it is called here without its object.
device.portal.answer = (url, body) =>
  url.includes("getquestionsforquiz") ? { status: 200, data } : answer(url, body);

let tick = () => {};
let whenIdle = () => {};

test("a test of 200 questions", { timeout: 120_000 }, async () => {
  await launch(device);
  installWorkerTimers();
  // Only the callback registered last is kept, and the clock never runs it. This comes after
  // launch, so intervals that the launch has started are not caught.
  Reflect.set(globalThis, "setInterval", (run: () => void) => (tick = run));
  Reflect.set(globalThis, "requestIdleCallback", (run: () => void) => (whenIdle = run));
  const costs = new Map<string, Cost[]>();
  for (let round = 1; round <= ROUNDS; round++) {
    // A new id in each round, 991 to 995, so that no round opens the test of an earlier one.
    const nid = `99${round}`;
    device.store.saveObject(
      "quiz",
      nid,
      "content",
      stringify({ nid, type: "certificate", time_limit: 9000 }),
    );
    await open("Certificatequiz", { nid });
    for (let question = 1; question <= 190; question++) {
      const note = (step: string, cost: Cost) => {
        const name = `${step} at question ${question}`;
        if (question === 2 || question === 190) costs.set(name, [...(costs.get(name) ?? []), cost]);
      };
      press("#quiz_wrapper input");
      // Only the two measured questions wait: 190 waits of 950 ms would take 180 seconds a round,
      // more than the timeout of the whole test.
      if (question === 2 || question === 190) await new Promise((resume) => setTimeout(resume, 950));
      note("a tick", measure(tick));
      note(
        "Next",
        measure(() => press("#flipQuestion")),
      );
      note("the log, when idle,", measure(whenIdle));
    }
  }
  const rows = Array.from(costs, ([name, all]) => {
    // Calls and characters come from the same round as the least time, not from a minimum of their
    // own.
    const [{ time, calls, size }] = all.sort((one, other) => one.time - other.time);
    return `${name.padEnd(36)}${time.toFixed(1)} ms, ${calls} native calls, ${size} characters`;
  });
  console.log(rows.sort().join("\n"));
});

type Cost = ReturnType<typeof measure>;

/** With the layout that the step causes. */
function measure(step: () => void) {
  // Asking for a rectangle forces the layout that is still due, so it is not charged to the step.
  // The same call after the step brings the step's own layout into the time.
  document.body.getBoundingClientRect();
  const before = device.calls().length;
  const start = performance.now();
  step();
  document.body.getBoundingClientRect();
  const time = performance.now() - start;
  const calls = device.calls().slice(before);
  return { time, calls: calls.length, size: calls.flatMap(({ values }) => values).join("").length };
}

function press(selector: string): void {
  document.querySelector<HTMLElement>(selector)?.click();
}
