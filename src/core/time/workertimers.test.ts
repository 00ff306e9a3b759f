/*
 * Runs the worker's timers with real delays and polls until the expected calls have come. The
 * first test goes through the replaced global functions, the second through the returned object.
 * Installing happens once per module, so both tests share one worker and one list of callbacks.
 */
import { expect, test, vi } from "vitest";
import { installWorkerTimers } from "./workertimers";

test("intervals from before and after the worker's coming run side by side, and each stops by its own id", async () => {
  const [earlier, first, second] = [vi.fn(), vi.fn(), vi.fn()];
  const ids = [setInterval(earlier, 5)];
  installWorkerTimers();
  ids.push(setInterval(first, 5, "given"), setInterval(second, 5));
  expect(ids.every(Boolean)).toBe(true);
  await expect.poll(() => first.mock.calls[0]).toEqual(["given"]);

  // The page's own id, the second stop of `ids[1]` and `undefined` are not in the worker's list,
  // so they fall through to the page's own `clearInterval`.
  for (const id of [ids[0], ids[1], ids[1], undefined]) clearInterval(id);
  for (const run of [earlier, first, second]) run.mockClear();
  // While `second` runs four times, a timer that had not stopped would show up in the cleared
  // mocks.
  await expect.poll(() => second.mock.calls.length).toBeGreaterThan(3);
  clearInterval(ids[2]);
  expect([earlier.mock.calls, first.mock.calls]).toEqual([[], []]);
});

test("the worker's one-shot timer fires once, unless it is stopped", async () => {
  const timers = installWorkerTimers();
  const [stopped, once, later] = [vi.fn(), vi.fn(), vi.fn()];
  timers.clearTimeout(timers.setTimeout(stopped, 1));
  timers.setTimeout(once, 1);
  // The longer delay leaves the two timers of 1 ms time to fire before the counts are read.
  timers.setTimeout(later, 30);
  await expect.poll(() => later.mock.calls).toHaveLength(1);
  expect([stopped.mock.calls.length, once.mock.calls.length]).toEqual([0, 1]);
});
