/*
 * Checks which chapters and lectures the inserted memory card lets open, and which dialog explains
 * a refusal. The setup writes a few bare records into the store and inserts a card whose tables
 * say what it holds and which card each chapter belongs to. The tests then ask
 * checkSdCardCompatibility directly, or through findLecture.
 */
import { beforeEach, expect, test } from "vitest";
import { device } from "../../../device/test";
import { SERVICECONFIG } from "../../configurations/app/services";
import { CONTROLLER } from "../../core/controller";
import { closeDialog } from "../../core/dialogs";
import { stringify } from "../../native";
import { findLecture } from "../../screens/resource/lecture";
import { setProductType } from "../../session/session";
import { checkSdCardCompatibility } from "./memorycard";

const save = (type: string, nid: string, fields: object) =>
  device.store.saveObject(type, nid, "content", stringify({ nid, ...fields }));
const dialog = () => document.querySelector("[role=dialog]")?.textContent;

/** Card A holds the chapters 20 and 21 of Physics. 21 must be bought; its lecture 40 is free, 41 is not. */
beforeEach(async () => {
  // A dialog left open by an earlier test would be read as this one's.
  closeDialog();
  CONTROLLER.loadConfig(SERVICECONFIG, {});
  await CONTROLLER.loadServices("Toc", "Settings");
  setProductType("offline");
  save("subject", "10", { title: "Physics" });
  save("chapter", "21", { price: "paid" });
  save("content", "40", { price: "free" });
  save("content", "41", { price: "paid" });
  // `content.toc` lists chapters under the subject's title, so "Physics" has to match the record
  // saved above.
  device.files.insertCard({
    tables: {
      "content.toc": '{"Physics": [{"nid": "20"}, {"nid": "21"}]}',
      "product.toc":
        '{"20": {"sdcard": "A"}, "21": {"sdcard": "A"}, "22": {"sdcard": "B"}, "23": {"sdcard": ""}}',
    },
  });
});

test("what the inserted card holds opens, the rest says why it doesn't", async () => {
  expect(checkSdCardCompatibility("20", "10", "", "")).toBe(true);
  expect(checkSdCardCompatibility("21", "10", "40", "content")).toBe(true);
  expect(dialog()).toBeUndefined();

  expect(checkSdCardCompatibility("22", "10", "", "")).toBe(false);
  expect(dialog()).toContain("Please insert SD card B");
  expect(checkSdCardCompatibility("23", "10", "", "")).toBe(false);
  expect(dialog()).toContain("Please insert valid SdCard");

  // The empty item asks for the chapter as a whole, which no free lecture can open.
  for (const item of ["", "41"]) {
    closeDialog();
    expect(checkSdCardCompatibility("21", "10", item, "content")).toBe(false);
    // This dialog may appear only after the call has returned, hence the polling.
    await expect.poll(dialog).toContain("You have not bought this part");
  }

  // The chapter refused above now passes, because this product doesn't ask for a card.
  setProductType("hybrid");
  expect(checkSdCardCompatibility("22", "10", "", "")).toBe(true);
});

test("a lecture of another card doesn't play", () => {
  // Lecture 40 is free, but that doesn't help: chapter 22 lies on card B.
  const place = { groupid: "1", catid: "10", courseid: "22", chapterid: "30", resourceid: "40" };
  expect(findLecture(place)).toBeUndefined();
  expect(dialog()).toContain("Please insert SD card B");
});
