import { beforeEach, expect } from "vitest";
import { page } from "vitest/browser";
import { device } from "../../../device/test";
import { replaceWrappers } from "../../core/page";
import { restoreSessionUser, type UserRecord } from "../../session/session";
// Its preparation of each test comes first.
import "../../shell/entry/roads.fixture";

// What the tests of the account screens share.

beforeEach(() => {
  replaceWrappers();
  device.platform.setPreference("helpsliderviewed", "true");
});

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
