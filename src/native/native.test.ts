import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { expectError } from "../../device/test";
import { guard } from "./guard";
import { parse, platform, publish, replyName } from "./index";

const logMessage = vi.fn();
const closeProgressBar = vi.fn();

beforeEach(() => {
  vi.stubGlobal("Platform", { logMessage });
  vi.stubGlobal("Client", { closeProgressBar });
});

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  vi.clearAllMocks();
});

/** The native side knows the page's functions by their names alone. */
function callByName(name: string, ...args: unknown[]): unknown {
  const [owner, method] = name.includes(".") ? name.split(".") : ["window", name];
  return Reflect.get(Reflect.get(window, owner), method)(...args);
}

test.each([
  ["", undefined],
  ["null", undefined],
  ["<html>", undefined],
  ["0", 0],
  ['{"title": "raw\r\nbreak"}', { title: "rawbreak" }],
])("parse(%j)", (text, value) => {
  expect(parse(text)).toEqual(value);
});

test("operations run on the object that is on window at that moment", () => {
  class Device {
    #online = true;
    getNetworkState() {
      return this.#online;
    }
  }
  vi.stubGlobal("Platform", new Device());
  expect(platform.getNetworkState()).toBe(true);
});

test("a guarded function passes its result on and stops errors, also those of a promise", async () => {
  function getTitle(this: { title: string }, end: string) {
    return this.title + end;
  }
  const screen = { title: "Home", getTitle: guard("getTitle", getTitle) };
  expect(screen.getTitle("!")).toBe("Home!");

  expectError("no chapter");
  const fail = () => {
    throw new Error("no chapter");
  };
  expect(guard("renderHeader", fail)()).toBeUndefined();
  expect(await guard("renderHeader", async () => fail())()).toBeUndefined();
  expect(logMessage.mock.calls).toEqual(Array(2).fill(["function : renderHeader\n message:no chapter"]));
  expect(closeProgressBar).toHaveBeenCalledTimes(2);

  vi.stubGlobal("Platform", undefined);
  vi.stubGlobal("Client", undefined);
  expect(guard("renderHeader", fail)()).toBeUndefined();
});

test("published functions answer to their names", () => {
  const nextVideo = vi.fn();
  publish({ "PlayerManager.nextVideo": nextVideo });
  publish({ "PlayerManager.prevVideo": () => {}, handleBackClick: () => "" });
  callByName("PlayerManager.nextVideo");
  expect(nextVideo).toHaveBeenCalledOnce();
  expect(callByName("handleBackClick")).toBe("");
});

test("a reply comes once by a name of its own, or again and again", () => {
  const answers: string[] = [];
  const take = (answer: string) => answers.push(answer);
  const first = replyName((answer: string) => take(`first ${answer}`));
  const second = replyName((answer: string) => take(`second ${answer}`));
  const progress = replyName(take, { repeated: true });

  callByName(second, "b");
  callByName(first, "a");
  callByName(progress, "1");
  callByName(progress, "2");
  expect(answers).toEqual(["second b", "first a", "1", "2"]);
  expect([first, second, progress].map((name) => name in window)).toEqual([false, false, true]);
});
