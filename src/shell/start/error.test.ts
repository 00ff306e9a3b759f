import { expect, test } from "vitest";
import { NETWORK_ERROR } from "../../config/messages";
import { open } from "../../screens/account/screens.fixture";

test.each([
  ["<b>No entry</b>", "<b>No entry</b>", 0],
  ["proxyerror", NETWORK_ERROR, 1],
])("the error %s is shown as text", async (error, text, buttons) => {
  await open("Error", error);
  const content = document.getElementById("content_wrapper");
  expect(content?.innerText.split("\n")[0]).toBe(text);
  expect(content?.querySelectorAll("button")).toHaveLength(buttons);
});
