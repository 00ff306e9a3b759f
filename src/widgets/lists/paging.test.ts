/*
 * Runs `pageOn` against a list end that stays on screen while the network is away and comes back.
 * `ask` records each page number and answers at once: nothing while offline, an empty page once
 * online, which ends the paging.
 */
import { expect, test, vi } from "vitest";
import { device } from "../../../device/test";
import { RETRY_PAUSE } from "../../core/time/pause";
import { pageOn } from "./paging";

test("where the end stays in sight, a list that was stopped without network goes on with it", async () => {
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  const end = document.body.appendChild(document.createElement("p"));
  const life = new AbortController();
  const asked: number[] = [];
  const ask = (page: number, answer: (items?: { nid: string }[]) => void) => {
    asked.push(page);
    answer(device.platform.getNetworkState() ? [] : undefined);
  };
  const wait = async (milliseconds: number) => {
    await vi.advanceTimersByTimeAsync(milliseconds);
    // Two frames, one for each character, give the intersection observer time to report.
    for (const _ of "12") await new Promise(requestAnimationFrame);
  };
  device.setOnline(false);
  pageOn({ end, last: "1", ask, append() {} }, life.signal);
  await vi.waitUntil(() => asked.length);
  // One and a half pauses let the retry interval fire once; still offline, it asks for nothing.
  await wait(1.5 * RETRY_PAUSE);
  expect(asked, "the student is told once").toEqual([1]);
  for (const hidden of [true, false]) {
    end.hidden = hidden;
    await wait(0);
  }
  expect(asked, "and again on coming back to the end").toEqual([1, 1]);
  device.setOnline(true);
  // Two halves make one full pause, so the interval started by the second failure fires once.
  for (const _ of "12") await wait(RETRY_PAUSE / 2);
  expect(asked).toEqual([1, 1, 1]);
  life.abort();
  end.remove();
  vi.useRealTimers();
});
