import { afterEach, expect, test, vi } from "vitest";
import { isOpen, open, startApp } from "../../../device/generic/app";
import { PEER } from "../../../device/native/peers";
import { message, shows } from "../../../device/sight";
import { device } from "../../../device/test";
import { CONTROLLER } from "../../generic/controller";
import { tap } from "../../generic/screens.fixture";
import { handleBackClick } from "../../shell/frame/back/back";
import { namedPeers } from "./peers";

const given = (operation: string) => device.calls(operation).map(({ values }) => values[0]);
const holdPolls = () => vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test.each([
  ['"asha-mavrin"', ["asha"]],
  ["a-b-mavrin-mavrin", ["a-b"]],
  ["mavrin", []],
  [null, []],
])("a device named %s is listed as %j", (name, listed) => {
  const peers = namedPeers(JSON.stringify([{ device: name }]), "mavrin");
  expect(peers?.map(({ username }) => username)).toEqual(listed);
});

test("without a user a device can only receive", async () => {
  await startApp({ account: false });
  await open("Sync");
  await tap("Send");
  expect(message()).toBe("Please login to continue with this operation");
  await tap("Ok", "Receive", "ravi");
  expect([message(), device.isBusy]).toEqual(["Unable to connect to the device", false]);
});

test("the hotspot is open until back, and an unreadable list doesn't stop the count", async () => {
  await startApp();
  await open("Sync");
  holdPolls();
  vi.spyOn(device.platform, "getConnectedPeerList").mockReturnValueOnce("[").mockReturnValue("[{},{}]");
  await tap("Send");
  await isOpen("Send");
  expect(device.isBusy).toBe(false);
  vi.advanceTimersByTime(5000);
  await shows("2 user(s) connected");
  handleBackClick();
  await isOpen("Sync");
  expect([given("createWiFiHotSpot"), given("disableWiFiHotSpot")]).toEqual([
    ["student"],
    ["student@example.com"],
  ]);
});

test("the scan goes on after an unreadable list, and back during a join leaves the peer's network", async () => {
  await startApp();
  holdPolls();
  vi.spyOn(device.platform, "getPeerServerList").mockReturnValueOnce("<html>");
  device.client.showProgressBar("Loading");
  await open("Receive");
  expect([device.isBusy, document.querySelector(".transfer .row")]).toEqual([false, null]);
  vi.advanceTimersByTime(5000);
  await tap("asha");
  expect(device.isBusy).toBe(true);
  CONTROLLER.onBack();
  await isOpen("Sync");
  expect([device.isBusy, given("disableWiFi")]).toEqual([false, [PEER]]);

  device.peers.offer = { content: [], folders: {} };
  await open("Receive");
  await tap("asha");
  Reflect.get(window, "beginSync")(PEER);
  await isOpen("FileTransfer");
  expect(given("disableWiFi"), "the copying needs that network").toEqual([PEER]);
});

test.each([
  ["Send", [], "disableWiFiHotSpot", "student@example.com"],
  ["Receive", ["asha"], "disableWiFi", PEER],
] as const)(
  "a notification that leads away from %s leaves no link to a peer",
  async (key, taps, operation, name) => {
    await startApp();
    await open(key);
    await tap(...taps);
    expect(given(operation)).toEqual([]);
    await open("Notifications");
    expect(given(operation)).toEqual([name]);
  },
);
