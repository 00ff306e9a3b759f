/*
 * Checks the tags for classes and streams of the real configuration, so a change to its titles or
 * groups shows up here.
 */
import { expect, test } from "vitest";
import { APP_USER_CLASSES } from "../../../config/classes";
import { tagsOfClass, tagsOfStream } from "./tagging";

const JEE_XI = "Class XI Premium JEE(Main)";
const JEE_XII = "Class XII & Class XII Pass Premium JEE(Main)";
const MEDICAL_XI = "Class XI Premium AIPMT(Medical),Class XI Premium NEET (Medical)-VER2";
/**
 * The last two titles differ only by a space, and both must be kept as spelled.
 */
const MEDICAL_XII =
  "Class XII Premium AIPMT(Medical),Class XII Premium NEET (Medical)-VER2,Class XII Premium NEET(Medical)-VER2";

// The chosen year's groups come first: "12th Class" has "XII" in its groups, so the partner is
// "11th Class" and its groups follow.
test.each([
  ["10th Class", "", "Foundation", "Class X Premium Foundation"],
  ["12th Class", "Board", "Board", "Class XII Premium Board"],
  ["12th Class", "Medical", "AIPMT(Medical)", `${MEDICAL_XII},${MEDICAL_XI}`],
  ["11th Class", "Medical", "AIPMT(Medical)", `${MEDICAL_XI},${MEDICAL_XII}`],
  ["12th Pass", "JEE (Main & Adv)", "JEE(Main)", `${JEE_XII},${JEE_XI}`],
  ["11th Class", "JEE (Main)", "JEE(Main)", `${JEE_XI},${JEE_XII}`],
])("%s %s", (className, streamName, stream, groups) => {
  const [chosen] = APP_USER_CLASSES.classes.filter(({ title }) => title === className);
  const [picked] = chosen.streams.filter(({ title }) => title === streamName);
  expect(tagsOfClass(chosen) ?? tagsOfStream(picked)).toEqual({ stream, groups });
});
