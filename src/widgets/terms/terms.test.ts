/*
 * Opens both kinds of terms in the browser, checks their content, and closes them by their
 * buttons. Both tests find the sheets by the class `terms`, so each has to leave none behind.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { SERVER_DOMAIN_OBJECT } from "../../config/addresses";
import { openStoreTerms } from "./storeterms";
import { callTermsandConditions } from "./termsandconditions";

const dialogs = () => document.querySelectorAll(".terms");

test("the website's terms name the portal, lead nowhere, and are there once", async () => {
  // Two calls at once, as from a double tap, must end in a single sheet.
  await Promise.all([callTermsandConditions(0), callTermsandConditions(0)]);
  const [terms, ...others] = dialogs();
  expect(others).toEqual([]);
  expect(terms.textContent).toContain(SERVER_DOMAIN_OBJECT.domain_url);
  // Pins the number of marked parts, so that a lost piece of the text is noticed.
  expect([".address", ".roman"].map((part) => terms.querySelectorAll(part).length)).toEqual([32, 7]);
  expect(terms.querySelector("[href]")).toBeNull();
  await page.getByRole("button", { name: "Ok" }).click();
  expect(dialogs()).toHaveLength(0);
});

test("the store's terms can be read to their end and closed", async () => {
  openStoreTerms();
  // The last of the 17 headings stands for the end of the text.
  await expect.element(page.getByText(/^17\. Supplementary/)).toBeVisible();
  await page.getByRole("button", { name: "OK" }).click();
  expect(dialogs()).toHaveLength(0);
});
