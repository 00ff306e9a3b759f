/*
 * Checks what online mode does with a new note and with a watched stretch: what the device is
 * told, what is stored and where the lecture resumes. The hook before each test sets the mode and
 * signs a student in.
 */
import { afterEach, beforeEach, expect, test } from "vitest";
import { device } from "../../device/test";
import type { ViewHistoryEntry } from "../native";
import { storedNotes } from "../services/catalogue/notes";
import { setSessionUser } from "../session/session";
import { saveNotes } from "./screen/savenote";
import { playerState } from "./state";
import { reportWatched } from "./watching/report";
import { startPoint } from "./watching/startpoint";

beforeEach(() => {
  window.SETTINGS = { EXEC_MODE: "online" };
  setSessionUser({ uid: "1001", username: "student", email: "student@example.com", groups: [] });
});
afterEach(() => {
  window.SETTINGS = {};
});

test("online, a note is created from a list of one", () => {
  saveNotes("51", 40.2, "Unit: coulomb");
  expect(device.calls("addOrUpdateNotes")[0]?.values).toEqual([expect.stringMatching(/^\[\{/), "create"]);
  // The second 40.2 is cut to 40, both in the provisional id and in the duration.
  expect(storedNotes("51")).toMatchObject([
    { nid: "temp_notes_51_40", note: "Unit: coulomb", duration: "40" },
  ]);
});

test("online, the device hears of no stretch, and only the last duration resumes a lecture", () => {
  playerState.OBJECT_VIDEO_DETAILS = { resourceid: "51" } as ViewHistoryEntry;
  reportWatched(30);
  expect(device.calls("updateVVHDuration")).toEqual([]);
  // The 40 lies ten seconds before `lastseenduration`; counted back from `lastseentime` it would
  // be 20.
  expect(startPoint(100, "", { lastseentime: 30, lastseenduration: 50, endtime: "0" }).time).toBe(40);
});
