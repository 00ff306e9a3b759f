import { expect, test, vi } from "vitest";
import { device } from "../../../device/test";
import { RETRY_PAUSE } from "../../core/time/pause";
import { pageOn } from "./paging";

test("where the end stays in sight, a list that was stopped without network goes on with it", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  const end = document.body.appendChild(document.createElement("p"));
  const life = new AbortController();
  const asked: number[] = [];
  const ask = (page: number, answer: (items?: { nid: string }[]) => void) => {
    asked.push(page);
    answer(device.platform.getNetworkState() ? [] : undefined);
  };
  device.setOnline(false);
  pageOn({ end, last: "1", ask, append() {} }, life.signal);
  await vi.waitUntil(() => asked.length);
  await vi.advanceTimersByTimeAsync(RETRY_PAUSE);
  expect(asked, "the student is told once").toEqual([1]);
  device.setOnline(true);
  await vi.advanceTimersByTimeAsync(RETRY_PAUSE);
  await vi.waitUntil(() => asked.length > 1);
  expect(asked).toEqual([1, 1]);
  life.abort();
  end.remove();
  vi.useRealTimers();
});
