import { afterEach, expect, test } from "vitest";
import { settings } from "./settings";

afterEach(() => {
  window.SETTINGS = {};
});

test("a deployment's key replaces the default, also in what is derived from it", () => {
  expect(settings.SSO_URL).toBe("https://shop.example.com/user/login?cognito_dest=");
  window.SETTINGS = { SSO_DOMAIN: "https://shop.example.org" };
  expect(settings.SSO_DOMAIN).toBe("https://shop.example.org");
  expect(settings.SSO_URL).toBe("https://shop.example.org/user/login?cognito_dest=");
});

test("a switch is on only for true, as a value or as a text", () => {
  expect(settings.TASK_ENABLED).toBe(false);
  for (const [given, on] of [
    [true, true],
    ["true", true],
    ["false", false],
    ["", false],
    [null, false],
  ]) {
    window.SETTINGS = { TASK_ENABLED: given, OFFLINE_TEST_SERIES: given };
    expect([settings.TASK_ENABLED, settings.OFFLINE_TEST_SERIES]).toEqual([on, on]);
  }
});
