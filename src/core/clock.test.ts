/*
 * Checks how the clock offset follows from a faked portal reply, and that a reply without a time
 * changes nothing.
 */
import { afterEach, expect, test, vi } from "vitest";
import { device } from "../../device/test";
import { generateSeverClientOffset, getSyncedServerTime, setServerClientOffset } from "./clock";

const now = Date.UTC(2027, 0, 5);

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  setServerClientOffset(0);
});

// The reply takes 400 ms, so 5 seconds ahead gives (5000 + 4600) / 2 = 4800, and a minute behind
// gives (-60000 - 60400) / 2 = -60200. The last two rows keep the 1234 set beforehand.
test.each([
  ["5 seconds ahead, after 0.4 seconds", { status: 200, data: `[{"time":"${now / 1000 + 5}"}]` }, 4800],
  ["behind the device", { status: 200, data: `[{"time":${now / 1000 - 60}}]` }, -60200],
  ["failing", { status: 500, data: "" }, 1234],
  ["without a time", { status: 200, data: "[]" }, 1234],
])("a portal %s", async (_, reply, offset) => {
  vi.useFakeTimers({ now });
  vi.spyOn(device.platform, "makeAsyncTaskCall").mockImplementation((task) => {
    setTimeout(() => Reflect.get(window, JSON.parse(task).callback)(reply), 400);
  });
  setServerClientOffset(1234);
  const goOn = vi.fn();
  generateSeverClientOffset(goOn);
  await vi.advanceTimersByTimeAsync(400);
  expect(goOn).toHaveBeenCalledTimes(1);
  expect(getSyncedServerTime() - Date.now()).toBe(offset);
});
