import { expect, test, vi } from "vitest";
import { keptWhileOpening } from "./kept";
import { awaitArrival } from "./life";

test("the device is asked once while a screen opens, and anew after that or a change", async () => {
  const ask = vi.fn(() => ask.mock.calls.length);
  const answer = keptWhileOpening(ask);
  let open = () => {};
  awaitArrival(new Promise<void>((opened) => (open = opened)));
  expect(answer()).toBe(1);
  await new Promise((later) => setTimeout(later));
  expect(answer()).toBe(1);
  answer.forget();
  expect(answer()).toBe(2);
  open();
  await new Promise((later) => setTimeout(later));
  expect(answer()).toBe(3);
});
