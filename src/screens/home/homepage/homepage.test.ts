import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, showScreen, startApp } from "../../../../device/app";
import { device } from "../../../../device/test";
import { ERROR_MESSAGE } from "../../../config/messages";
import { settings } from "../../../config/settings";
import { bannersFor, classText, solutionsFor } from "../../../services/account/classfile";
import { updateSessionUser } from "../../../session/session";
import { handleBackClick } from "../../../shell/frame/back/back";

const tap = (name: string) => page.getByRole("button", { name, exact: true }).click();
const given = (call: "makeCall" | "openBrowser") => device.calls(call).map(({ values }) => values[0]);

test.each([
  [["Class XI Medical", "Class XII Medical"], undefined, "Class XI Medical"],
  [["Class XI Medical", "Class XII Medical"], "Class XII Medical", "Class XII Medical"],
  [["Class XII JEE", "Class XII Medical"], undefined, ""],
  [["Class X"], undefined, "Class X"],
])("of %j, with %j chosen, the class is %j", (titles, chosen, text) => {
  expect(classText(titles, chosen)).toBe(text);
});

test("of the first class that fits, banners take the last stream and solutions the first", () => {
  const entry = (stream: string) => ({
    stream,
    bannersdata: [{ banner: stream, type: "call" as const, link: "" }],
    solutions: { type: "external", link: stream },
  });
  const classes: Record<string, ReturnType<typeof entry>[]>[] = [
    { Class: [entry("JEE")] },
    { "Class XI": [entry("med"), entry("MEDICAL")] },
    { "Class XII": [entry("Medical")] },
  ];
  expect(bannersFor({ classes }, "Class XII Medical")).toMatchObject([
    { banner: `${settings.APP_BANNER_URL}MEDICAL` },
  ]);
  expect(solutionsFor({ classes }, "Class XII Medical")?.link).toBe("med");
  expect(bannersFor({ classes }, "")).toEqual([]);
});

test("banners lead where the portal says; without it the built-in ones show", async () => {
  await showScreen("HomePage");
  await tap("Banner 2");
  expect(given("openBrowser")).toEqual(["http://shop.example.com/offers"]);
  device.setOnline(false);
  await open("HomePage");
  await tap("Banner 2");
  expect(given("makeCall")).toEqual([settings.DORVIK_SUPPORT_NO]);
});

test("the first visit is welcomed, and the tests open once the portal has them", async () => {
  await startApp();
  await open("HomePage");
  await tap("Let's continue");
  expect(device.platform.getPreference("coachmarkviewed")).toBe("true");
  device.portal.force("/api/getalltest_collection", 500);
  await tap("Take a Test");
  await expect.element(page.getByText(ERROR_MESSAGE)).toBeVisible();
  handleBackClick();
  device.portal.force("/api/getalltest_collection");
  await tap("Take a Test");
  await isOpen("TestCollection");
});

test("a number that isn't verified is asked for first", async () => {
  await showScreen("HomePage");
  updateSessionUser({ mobile_verified: "0" });
  await open("HomePage");
  await isOpen("GenerateOtp");
});
