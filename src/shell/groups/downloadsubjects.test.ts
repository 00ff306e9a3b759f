import { expect, test, vi } from "vitest";
import { PORTAL } from "../../../device/portal/origin";
import { device } from "../../../device/test";
import { makeAsyncTaskCall } from "../../core/portal";
import { BootstrapService } from "../../services/account/bootstrap";
import { wantsToRetry } from "./downloadsubjects";

test("a portal that isn't ready is asked every five seconds, and for long only if the student wants it", async () => {
  vi.useFakeTimers();
  const address = `${PORTAL}/api/getallgroups`;
  const tries = () => device.calls("makeAsyncTaskCall").length;
  const press = async (label: string) => {
    const buttons = [...document.querySelectorAll<HTMLElement>("#alert_dialog button")];
    buttons.find(({ textContent }) => textContent?.trim() === label)?.click();
    await vi.advanceTimersByTimeAsync(10_000);
  };
  const run = () => {
    const answered = vi.fn();
    new BootstrapService().retry(() => makeAsyncTaskCall("get", address), wantsToRetry).then(answered);
    return answered;
  };

  device.portal.force("/api/getallgroups", 103);
  const first = run();
  await vi.advanceTimersByTimeAsync(4999);
  expect(tries()).toBe(0);
  await vi.advanceTimersByTimeAsync(101 * 5010);
  expect(tries()).toBe(101);
  device.portal.force("/api/getallgroups");
  await press("Ok");
  expect(first).toHaveBeenCalledWith(expect.objectContaining({ status: 200 }));

  device.portal.force("/api/getallgroups", 103);
  const second = run();
  await vi.advanceTimersByTimeAsync(102 * 5010);
  await press("Cancel");
  expect(second).toHaveBeenCalledWith(undefined);
  vi.useRealTimers();
});
