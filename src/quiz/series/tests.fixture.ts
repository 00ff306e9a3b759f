import { expect, onTestFinished, vi } from "vitest";
import { page } from "vitest/browser";
import { device } from "../../../device/test";

export const tap = (name: string | RegExp) => page.getByRole("button", { name }).first().click();

export const tapOnCard = (title: string, name: string) =>
  page.getByRole("article", { name: title, exact: true }).getByRole("button", { name }).click();

export const says = (text: string) =>
  expect.poll(() => document.getElementById("alert_dialog")?.textContent).toContain(text);

export const textsOf = (selector: string) =>
  [...document.querySelectorAll(selector)].map(({ textContent }) => textContent.replace(/\s+/g, " ").trim());

/** The portal answers that path with this data, until the test ends. */
export function answerWith(path: string, data: unknown, status = 200): void {
  const usual = device.portal.answer.bind(device.portal);
  const spy = vi
    .spyOn(device.portal, "answer")
    .mockImplementation((url, body) =>
      url.includes(path) ? { status, data: JSON.stringify(data) } : usual(url, body),
    );
  onTestFinished(() => spy.mockRestore());
}
