/*
 * Checks that an interval begun before the installation and two begun after it run together and
 * stop separately, through the global functions alone.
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

  // Stopping an id twice, or `undefined`, must not disturb `second`, whose further runs are
  // awaited below.
  for (const id of [ids[0], ids[1], ids[1], undefined]) clearInterval(id);
  for (const run of [earlier, first, second]) run.mockClear();
  await expect.poll(() => second.mock.calls.length).toBeGreaterThan(3);
  clearInterval(ids[2]);
  expect([earlier.mock.calls, first.mock.calls]).toEqual([[], []]);
});
