/*
 * Drives the search screen inside the running app and reads the result from the page. The tests
 * cover the way back to a chapter, the clearing up of the device's raw answer and the opening of
 * an e-book with and without its file.
 */
import { afterEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, showScreen, startApp } from "../../../../device/app";
import { device } from "../../../../device/test";
import { FILE_NOT_AVAILABLE } from "../../../config/messages";
import { handleBackClick } from "../../../shell/frame/back/back";

/**
 * Runs of white space become one blank, so the layout of the markup and line breaks in titles
 * don't affect the comparison.
 */
const rows = () =>
  Array.from(document.querySelectorAll("li.search_wrapper"), (row) =>
    row.textContent.replace(/\s+/g, " ").trim(),
  );
const ebooks = () => page.getByRole("tab", { name: "EBOOKS" }).click();

afterEach(() => vi.restoreAllMocks());

test("a search in a chapter stays in it, and leads back to it", async () => {
  await showScreen("Course");
  await open("Search", "law summary");
  await expect
    .poll(rows)
    .toEqual(["1. Coulomb's Law Coulomb's Law: Summary", "2. Gauss's Law Gauss's Law: Summary"]);
  await ebooks();
  await expect.element(page.getByText("No Search Results")).toBeVisible();
  handleBackClick();
  await isOpen("Course");
});

test("hits count once and only in the group, whatever line breaks the answer has", async () => {
  await startApp();
  // The line breaks are real control characters inside JSON strings, which JSON.parse alone would
  // refuse. Four hits go in, one nid twice, and a single row may come out.
  const hits = ["511211", "511211", "513211", "404"].map((nid) => `{"nid":"${nid}","title":"Two\r\n lines"}`);
  vi.spyOn(device.platform, "searchObject").mockReturnValue(`{"search":[${hits}]}` as never);
  await open("Search", "lines");
  await expect.poll(rows).toEqual(["1. Coulomb's Law Two lines"]);
});

test("an e-book opens, unless it is missing from a memory card", async () => {
  await startApp({ account: "card@example.com" });
  await open("Search", "Electric Charges");
  await ebooks();
  const files = vi.spyOn(device.platform, "isContentAvailable");
  files.mockReturnValue('{"filestatus":"Not Available"}' as never);
  await page.getByText("Electric Charges and Fields: Notes").click();
  await expect.element(page.getByText(FILE_NOT_AVAILABLE)).toBeVisible();
  // Closes the message but not the search, whose row is tapped again below.
  handleBackClick();
  files.mockRestore();
  await page.getByText("Electric Charges and Fields: Notes").click();
  await isOpen("BookItem");
});
