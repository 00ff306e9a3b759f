/*
 * Opens the Error screen with a text of its own and with "proxyerror", which alone brings a
 * button.
 */
import { expect, test } from "vitest";
import { open } from "../../../device/app";
import { NETWORK_ERROR } from "../../config/messages";
import "../../screens/account/screens.fixture";

test.each([
  ["<b>No entry</b>", "<b>No entry</b>", 0],
  ["proxyerror", NETWORK_ERROR, 1],
])("the error %s is shown as text", async (error, text, buttons) => {
  await open("Error", error);
  const shown = (id: string) => document.getElementById(id);
  // The tags can be part of textContent only if they were escaped.
  expect(shown("error_template_text")?.textContent).toBe(text);
  expect(shown("content_wrapper")?.querySelectorAll("button")).toHaveLength(buttons);
});
