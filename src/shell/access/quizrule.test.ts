/*
 * Checks the two refusals of a quiz, by its dates and by its package, as plain calls without a
 * screen. The table holds the clock at 1000 and varies dates and attempts; the second test varies
 * product, network and file state.
 */
import { expect, test } from "vitest";
import { Quiz } from "../../services/catalogue/quiz";
import { packageRefusal, windowRefusal } from "./quizrule";

const quiz = { nid: "81", title: "Test", type: "certificate", subject: [], changed: "1" };
const over = "The test has been ended. You cannot attempt the test now.";
const early = "The test has not started yet. You cannot attempt the test now.";

// Both limits still admit their own second: 1000 passes as opening and as close, while an opening
// at 1001 or a close at 999 refuses. A date of 0 sets no limit. With takes at 0 no attempts count
// as used up, so even five of them don't lift the refusal.
test.each([
  [{}, undefined, undefined],
  [{ quiz_open: "0", quiz_close: "0" }, undefined, undefined],
  [{ quiz_open: "1000", quiz_close: "1000" }, undefined, undefined],
  [{ quiz_open: "1001" }, undefined, early],
  [{ quiz_close: "999" }, undefined, over],
  [{ quiz_close: "999", quiz_always: "1" }, undefined, undefined],
  [{ quiz_close: "999", attempt_expired_quiz: "1" }, undefined, undefined],
  [{ quiz_close: "999", takes: "0" }, 5, over],
  [{ quiz_close: "999", takes: "2" }, 1, over],
  // The student gets in, but sees only the result.
  [{ quiz_close: "999", takes: "2" }, 2, undefined],
])("at 1000, %o after %s attempts", (dates, attempts, refusal) => {
  expect(windowRefusal(Quiz({ ...quiz, ...dates }) as Quiz, 1000, attempts)).toBe(refusal);
});

test("a test needs its package on a memory card, and without network", () => {
  const files = ["Available", "In Progress", "Not Available"] as const;
  // For "offline" only isOnDevice can lift the refusal, so this shows that a package in progress
  // with version "old" counts as present.
  expect(packageRefusal("offline", true, { filestatus: "In Progress", version: "old" })).toBeUndefined();
  const ask = (...[product, isOnline]: [Parameters<typeof packageRefusal>[0], boolean]) =>
    files.map((filestatus) => packageRefusal(product, isOnline, { filestatus }));
  expect(ask("offline", true)).toEqual([undefined, "Quiz download in progress", "Quiz not downloaded"]);
  expect(ask("hybrid", true)).toEqual([undefined, undefined, undefined]);
  expect(ask("hybrid", false)).toEqual([
    undefined,
    "Quiz download in progress Please check your internet connection",
    "Quiz not downloaded Please check your internet connection",
  ]);
});
