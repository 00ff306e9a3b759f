import { expect, test } from "vitest";
import { ERROR_MESSAGE, USER_ALREADY_REGISTERED } from "../../config/messages";
import { settings } from "../../config/settings";
import { resultOf } from "../../core/portal";
import * as generic from "./messages";

test("shared code speaks the generic texts and reads the generic switches", () => {
  expect(resultOf({ status: 500 })).toBe(
    "Something went wrong. Please check your internet connection and try again.",
  );
  expect([ERROR_MESSAGE, USER_ALREADY_REGISTERED]).toEqual([
    generic.ERROR_MESSAGE,
    generic.USER_ALREADY_REGISTERED,
  ]);
  expect(settings.SSO_ECOMMERCE).toBe(false);
});
