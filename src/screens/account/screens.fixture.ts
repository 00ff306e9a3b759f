import { beforeEach, expect } from "vitest";
import { page, userEvent } from "vitest/browser";
import { device } from "../../../device/test";
import { replaceWrappers } from "../../core/dom/page";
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
  await tap(label);
}

export const isShown = (text: string | RegExp) =>
  expect.element(page.getByText(text, { exact: true })).toBeVisible();

/** The bodies of the requests that went to this path of the portal. */
export const sentTo = (path: string): Record<string, unknown>[] =>
  device
    .calls("makeHttpPostCall")
    .filter(({ values: [url] }) => String(url).includes(path))
    .map(({ values: [, body] }) => JSON.parse(decodeURIComponent(String(body))));

export async function enterCode(code: string): Promise<void> {
  await page.getByLabelText("Digit 1").click();
  await userEvent.keyboard(code);
  await tap("SUBMIT");
}

export const tap = (name: string) => page.getByRole("button", { name, exact: true }).click();
