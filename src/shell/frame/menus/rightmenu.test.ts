import { beforeAll, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { message } from "../../../../device/sight";
import { device } from "../../../../device/test";
import { SERVICECONFIG } from "../../../configurations/app/services";
import { CONTROLLER } from "../../../core/controller";
import { enterLife } from "../../../core/life/life";
import { saveRecord } from "../../../core/objectstore";
import { navigation } from "../../../core/startpage";
import { setSessionUser } from "../../../session/session";
import { onRightMenuClick } from "./rightmenu";

const open = vi.spyOn(navigation, "open").mockImplementation(() => {});

beforeAll(() => {
  CONTROLLER.loadConfig(SERVICECONFIG, {});
  return CONTROLLER.loadServices("User");
});

function tap(label: string): void {
  const buttons = document.querySelectorAll<HTMLElement>("[role=dialog] button");
  Array.from(buttons)
    .find((button) => button.textContent?.trim() === label)
    ?.click();
}

test("the app is reset only after a yes, and then starts as a new one that waits for what was paid", async () => {
  const endSession = vi.spyOn(window, "fetch").mockRejectedValue(new TypeError("Failed to fetch"));
  setSessionUser({ ...device.signIn(), sso_username: "asha" });
  device.platform.setPreference("openpayments", "those of the student");
  onRightMenuClick({});
  tap("Reset App");
  expect(document.getElementById("right-menu-wrapper")).toBeNull();
  tap("Cancel");
  onRightMenuClick({});
  tap("Reset App");
  device.setOnline(false);
  tap("Ok");
  expect(message()).toBe("Internet is required.");
  expect(device.calls("deleteDatabase")).toHaveLength(0);
  device.setOnline(true);
  tap("Ok");
  onRightMenuClick({});
  tap("Reset App");
  tap("Ok");
  await expect.poll(() => open).toHaveBeenCalledExactlyOnceWith("index.html");
  expect(device.platform.getObjectProperty("currentuser", 1, "content")).toBe("");
  expect(device.platform.getPreference("openpayments")).toBe("those of the student");
  expect(endSession.mock.calls).toMatchObject([
    [expect.stringContaining("/api/cognitologout"), { body: '{"username":"asha"}' }],
  ]);
});

test("what was handed in is sent before the student is signed out and the app reset", async () => {
  setSessionUser(device.signIn());
  onRightMenuClick({});
  tap("Reset App");
  tap("Ok");
  await expect.poll(() => device.calls("deleteDatabase")).toHaveLength(1);
  const steps = ["uploadQuiz", "makeHttpPostCall", "deleteDatabase"];
  const names = device.calls().map(({ name }) => name);
  expect(names.filter((name) => steps.includes(name))).toEqual(steps);
});

test("while a reset waits for what is sent, back doesn't uncover the app", async () => {
  setSessionUser(device.signIn());
  const attempt = { result_id: "temp_quiz_82121_1", nid: "82121", uid: "1001", is_evaluated: 1 };
  saveRecord("quiz_result", attempt.result_id, attempt);
  device.portal.force("/api/quiz/upload", 500);
  const screen = new AbortController();
  enterLife(screen.signal);
  onRightMenuClick({});
  tap("Reset App");
  tap("Ok");
  await expect.poll(() => device.calls("uploadQuiz")).toHaveLength(1);
  screen.abort();
  expect(device.isBusy).toBe(true);
  device.portal.force("/api/quiz/upload");
  device.platform.uploadQuiz();
  await expect.poll(() => device.calls("deleteDatabase")).toHaveLength(1);
});

test("Escape closes the menu", async () => {
  onRightMenuClick({});
  await userEvent.keyboard("{Escape}");
  expect(document.getElementById("right-menu-wrapper")).toBeNull();
});
