/*
 * Each row pairs a set of reasons with the screen that nextScreen must choose, which fixes both
 * the order of the reasons and the conditions on the tests.
 */
import { expect, test } from "vitest";
import { nextScreen } from "./nextscreen";

const isOnline = true;

// Offline a classroom still gets its tests, while a mere preference does not; tests already seen
// hold back the preference but not the classroom.
test.each([
  [{ isOnline }, undefined],
  [{ isClassroom: true, isOnline }, "TestCollection"],
  [{ isClassroom: true, isOnline: false }, "TestCollection"],
  [{ prefersTests: true, isOnline }, "TestCollection"],
  [{ prefersTests: true, isOnline: false }, undefined],
  [{ prefersTests: true, hasSeenTests: true, isOnline }, undefined],
  [{ isClassroom: true, prefersTests: true, hasSeenTests: true, isOnline }, "TestCollection"],
  [{ bookmarks: true, isClassroom: true, prefersTests: true, isOnline }, "Bookmarks"],
  [{ notifications: true, isClassroom: true, prefersTests: true, isOnline }, "Notifications"],
  [{ notification: true, isClassroom: true, prefersTests: true, isOnline }, "notification"],
])("%j opens %s", (reasons, screen) => {
  expect(nextScreen(reasons)).toBe(screen);
});
