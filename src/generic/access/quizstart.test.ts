/*
 * Covers the ways into a quiz: the refusals of a test collection, its start through
 * renderTestCollection, a single test through startQuiz and an exercise through beginQuiz. The
 * first table is a plain call. The others start the app and load the services they need before the
 * call, with the portal's answers replaced where the outcome hangs on them.
 */
import { expect, test, vi } from "vitest";
import { isOpen, startApp } from "../../../device/generic/app";
import { CHAPTER, GROUP, LECTURE, QUIZ, SUBJECT, TEST, TOPIC } from "../../../device/screens/places";
import { message, shows } from "../../../device/sight";
import { device } from "../../../device/test";
import { attemptWith } from "../../quiz/attempt/attempt.fixture";
import { quizState } from "../../quiz/place/state";
import { OBJECT_USER_ID } from "../../session/session";
import { CONTROLLER } from "../controller";
import { change, stored } from "../screens.fixture";
import { collectionRefusal } from "./collectionrule";
import { beginQuiz, renderTestCollection, startQuiz } from "./quizstart";

// The limit counts attempts on the device: 3 of 3 is already too many. NaN is what parsing an
// empty series_attempts gives, and it refuses as well. With no next test, completion brings the
// success message at 2 attempts of 3, but not at 4.
test.each([
  [1, "9", 3, 1, false, undefined],
  [1, "9", 3, 3, false, "You have crossed"],
  [1, "9", 3, 4, false, "You have crossed"],
  [1, "9", Number.NaN, 0, false, "You have crossed"],
  [0, "", 3, 0, false, "There are no qui"],
  [2, "", 3, 0, true, "You have success"],
  [2, "", 3, 0, false, "You have crossed"],
  [4, "", 3, 0, true, "You have crossed"],
])(
  '%i attempts, next test "%s", %d allowed, %i on the device, completed %s',
  (attempts, quiznid, allowed, onDevice, isCompleted, text) => {
    // 16 characters are just the length of "You have crossed". Without a refusal the result stays
    // undefined.
    expect(collectionRefusal({ attempts, quiznid }, { allowed, onDevice, isCompleted })?.slice(0, 16)).toBe(
      text,
    );
  },
);

test("a collection opens the test that the portal names, and a refusal leaves nothing behind", async () => {
  const place = { groupid: GROUP, catid: SUBJECT, courseid: CHAPTER, chapterid: TOPIC, resourceid: LECTURE };
  // "77" is the id under which the collection's attempts are kept, and "3" is parsed into the
  // number allowed.
  await startApp({ prepare: () => change("content", LECTURE, { url: "77", series_attempts: "3" }) });
  await CONTROLLER.loadServices("Quiz", "Resource");
  const answer = vi.spyOn(device.portal, "answer").mockReturnValueOnce({ status: 500, data: "" });
  // The array is filled from left to right, so the count is read after the refusal. It is still 0
  // because the state is set once every check has passed.
  expect([renderTestCollection(place), quizState.TEST_COLLECTION_USER_ATTEMPTS]).toEqual([false, 0]);
  expect(message()).toContain("There is some problem while starting");

  answer.mockReturnValueOnce({ status: 200, data: JSON.stringify([{ attempts: "1", quiznid: QUIZ }]) });
  expect(renderTestCollection(place)).toBe(true);
  expect(quizState.TEST_COLLECTION_USER_ATTEMPTS).toBe(1);
  await isOpen("Resource");

  // Those on the device count too, before the portal has them.
  for (const key of ["1", "2", "3"]) {
    const attempt = attemptWith({ nid: QUIZ, uid: OBJECT_USER_ID });
    // Saved under "77", the collection's id, so that they count towards its limit. The portal
    // still reports 1 attempt, but the device now holds 3 of the 3 allowed.
    CONTROLLER.getService("Quiz").quizResultSave(key, QUIZ, attempt, "77");
  }
  // Each prepared answer serves one call, so it has to be queued again.
  answer.mockReturnValueOnce({ status: 200, data: JSON.stringify([{ attempts: "1", quiznid: QUIZ }]) });
  expect(renderTestCollection(place)).toBe(false);
  expect(message()).toContain("You have crossed the number of attempts");
});

test.each(["lies on the device", "is half replaced there by a new version"])(
  "without an answer of the portal, a test opens that %s",
  async (state) => {
    await startApp();
    await CONTROLLER.loadServices("Quiz");
    device.files.put(TEST, stored("quiz", TEST).changed);
    if (state.startsWith("is half")) {
      // The record now asks for version "9" while the complete file is of the earlier one, and the
      // half file is the new version on its way.
      change("quiz", TEST, { changed: "9" });
      device.files.putHalf(TEST, "9");
    }
    // Set before the start, so that the quiz can come from the device alone.
    const portal = vi.spyOn(device.portal, "answer").mockReturnValue(undefined as never);
    await startQuiz(TEST, CHAPTER, document.body);
    await shows("Continue");
    portal.mockRestore();
  },
);

test("an exercise opens the shared quiz screen", async () => {
  await startApp();
  // The id and the type are enough here: beginQuiz goes straight to the screen, without the checks
  // of admitQuiz.
  beginQuiz({ nid: QUIZ, type: "practice" });
  await isOpen("Practicequiz");
});
