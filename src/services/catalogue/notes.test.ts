/*
 * Fills the test device's store with a small catalogue, writes notes through the platform and
 * reads them back by chapter and by subject. Both readings must give the same topic entries,
 * holding only the signed-in student's notes.
 */
import { beforeEach, expect, test } from "vitest";
import { device } from "../../../device/test";
import { CONTROLLER } from "../../core/controller";
import { stringify } from "../../native";
import { setSessionUser } from "../../session/session";
import { resetAllCachedConstants } from "./cache";
import { MobileCategoryService } from "./category";
import { MobileCourseService } from "./course";

/** Optics has the topics Lenses and Mirrors with two lectures each, Waves has one topic. */
beforeEach(() => {
  resetAllCachedConstants();
  setSessionUser({ uid: "7", username: "asha", email: "", groups: ["1"] });
  // notesOfChapter takes the group id from this variable, so it ends up as groupid in each
  // expected note.
  CONTROLLER.setVariable("activegroupid", "1");
  CONTROLLER.setVariable("activecatid", "10");
  const add = (parent: string, parentId: string, type: string, nid: string, title: string) => {
    device.store.saveObject(type, nid, "content", stringify({ nid, title }));
    device.store.addRelation(parent, parentId, type, nid);
  };
  add("subject", "10", "chapter", "20", "Optics");
  add("subject", "10", "chapter", "21", "Waves");
  // The group holds Waves before Optics, the reverse of the subject's order, so the test can tell
  // which of the two orders the result follows.
  for (const chapter of ["21", "20"]) device.store.addRelation("group", "1", "chapter", chapter);
  add("chapter", "20", "topic", "30", "Lenses");
  add("chapter", "20", "topic", "31", "Mirrors");
  add("chapter", "21", "topic", "32", "Sound");
  add("topic", "30", "content", "40", "Thin lenses");
  add("topic", "30", "content", "41", "Thick lenses");
  add("topic", "31", "content", "42", "Plane mirrors");
  add("topic", "32", "content", "43", "Pitch");
});

const write = (uid: string, resourceid: string, duration: string, note: string) =>
  device.platform.addOrUpdateNotes(
    stringify({ nid: `${uid}-${duration}`, uid, resourceid, duration, note, delete: "0" as const }),
  );

test("notes are listed by topic and resource, without what has none", () => {
  expect(new MobileCourseService().getNotesForCourse("20")).toEqual({ chapterToRender: [] });
  expect(new MobileCategoryService().getNotesForCategory("10", "1")).toEqual({ chapter: [] });

  // Only real paragraph tags go: "<p then" has no attribute with a value and stays, as does the
  // bold tag. The outer line breaks and tab are trimmed.
  write("7", "41", "187", "\n\t<p class='a'>if f<p then <b>v</b>>0</p>\n");
  write("7", "43", "3700", "Octaves");
  // Another student's note on Thin lenses, which must therefore be missing from the lists below.
  write("8", "40", "5", "Not mine");

  const place = { catid: "10", groupid: "1" };
  const optics = {
    title: "Lenses",
    content: [
      {
        title: "Thick lenses",
        notes: [
          {
            ...place,
            courseid: "20",
            chapterid: "30",
            resourceid: "41",
            nid: "7-187",
            note: "if f<p then <b>v</b>>0",
            originalDuration: "187",
            duration: "03:07m",
          },
        ],
      },
    ],
  };
  expect(new MobileCourseService().getNotesForCourse("20")).toEqual({ chapterToRender: [optics] });

  const { chapter } = new MobileCategoryService().getNotesForCategory("10", "1");
  expect(chapter).toHaveLength(2);
  // Waves comes first, as in the group. Minutes run on past the hour: 3700 = 61 * 60 + 40.
  expect(chapter[0]?.topic[0]?.content[0]?.notes[0]).toMatchObject({ ...place, duration: "61:40m" });
  expect(chapter[1]).toEqual({ topic: [optics] });
});
