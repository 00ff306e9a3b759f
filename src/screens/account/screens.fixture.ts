import { beforeEach, expect } from "vitest";
import { page } from "vitest/browser";
import { device } from "../../../device/test";
import { CONTROLLER } from "../../core/controller";
import { replaceWrappers } from "../../core/page";
import type { ScreenKey, ScreenParams } from "../../core/tables";
import { restoreSessionUser, type UserRecord } from "../../session/session";
import "../../styles/index.css";
// Its preparation of each test comes first.
import "../../shell/entry/roads.fixture";

// What the tests of the account screens share.

beforeEach(() => {
  replaceWrappers();
  device.platform.setPreference("helpsliderviewed", "true");
});

/** Opens the screen; another one may take its place at once. */
export async function open<K extends ScreenKey>(key: K, ...params: ScreenParams<K>): Promise<void> {
  CONTROLLER.activeViewName = "";
  CONTROLLER.loadView(key, ...params);
  await expect.poll(() => CONTROLLER.activeViewName).not.toBe("");
}

export const isOpen = (key: ScreenKey) => expect.poll(() => CONTROLLER.activeViewName).toBe(key);

/** The device of a student who has been signed in before, with these changes of their record. */
export function returning(changes: Partial<UserRecord>, email?: string): void {
  const user = { ...device.signIn(email), ...changes };
  device.store.saveObject("currentuser", "1", "content", JSON.stringify(user));
  restoreSessionUser();
}

export async function submit(entries: Record<string, string>, label: string): Promise<void> {
  for (const [field, text] of Object.entries(entries)) await page.getByLabelText(field).fill(text);
  await page.getByRole("button", { name: label, exact: true }).click();
}

export const isShown = (text: string | RegExp) =>
  expect.element(page.getByText(text, { exact: true })).toBeVisible();
