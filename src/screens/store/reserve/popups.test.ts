import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { shows } from "../../../../device/sight";
import { tap } from "../store.fixture";
import { openStoreFilter, openUnableToUpload } from "./popups";

test("the filter begins on the first of each list and gives what is chosen", async () => {
  const apply = vi.fn();
  const groups = ["XI", "XII"].map((class_name, place) => ({ nid: String(place), class_name }));
  openStoreFilter({ groups, targetyears: [{ year: "2027" }, { year: "2028" }] }, apply);
  await page.getByLabelText("2028").click();
  await tap("APPLY");
  openStoreFilter({ groups, targetyears: [] }, apply);
  await tap("APPLY");
  expect(apply.mock.calls).toEqual([[{ nid: "0", year: "2028" }], [{ nid: "0" }]]);
});

test("the instructions for uploading name the support's mailbox, and go with OK", async () => {
  openUnableToUpload(new AbortController().signal);
  await shows("support@example.com");
  await tap("OK");
  expect(document.querySelector(".custom-overlay")).toBeNull();
});
