import { expect } from "vitest";
import { page } from "vitest/browser";

export const shows = (text: string | RegExp) => expect.element(page.getByText(text).first()).toBeVisible();

/** The text of the message or question that is open. */
export const message = () => document.getElementById("alert_title")?.textContent;
