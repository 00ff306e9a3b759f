/*
 * Drives the choosers through the running app: taps on rows, links from outside, the end of a
 * session and a missing network. The tests look at the screen that opens and at the variables and
 * preference that a choice leaves behind, since later screens work from those.
 */
import { expect, test } from "vitest";
import { isOpen, open, showScreen, startApp } from "../../../../device/app";
import { device } from "../../../../device/test";
import { CONTROLLER } from "../../../core/controller";
import { updateSessionUser } from "../../../session/session";
import { onAccessDenied } from "../../../shell/entry/denied";
import { JEE, MEDICAL } from "../../../shell/entry/roads.fixture";
import { callTestCollection, renderAskanExpertView } from "../../../shell/links/openers";
import { isShown, tap } from "../screens.fixture";

/**
 * A row's id is its nid, so this gives the marked nid, or undefined when no row is marked.
 */
const marked = () => document.querySelector(".Choose_class_selected")?.id;

test("a link to the tests leads there, also after one to the forum, and the list ends with the session", async () => {
  await startApp();
  updateSessionUser({ groups: [MEDICAL, JEE, "7"] });
  renderAskanExpertView();
  // The second link has to undo the first: the chooser looks at the forum's flag before the tests'
  // flag, so a leftover "true" would open the forum.
  callTestCollection("");
  await isOpen("ChooseClass");
  await tap("Class XII JEE(Main)");
  await isOpen("TestCollection");
  const { groupid } = CONTROLLER.place;
  const inUse = device.platform.getPreference("chosenDbGroup");
  expect([CONTROLLER.getVariable("chosenClass"), groupid, inUse]).toEqual([JEE, JEE, JEE]);

  onAccessDenied();
  // An empty list counts as unknown, so the next visit to the class chooser fills it from the new
  // session instead of showing the last student's groups.
  expect(CONTROLLER.getVariable("APP_USER_GROUPS")).toEqual([]);
  await isOpen("Signin");
});

test("a lesson that is asked for after the forum leads to the subjects", async () => {
  await showScreen("HomePage");
  updateSessionUser({ groups: [MEDICAL, JEE, "7"] });
  // Stands for a forum request that was never finished; the lesson's button must clear it, or the
  // choice would end in the forum.
  CONTROLLER.setVariable("renderForum", "true");
  await tap("Take a Lesson");
  await isOpen("ChooseClass");
  await tap("Class XII JEE(Main)");
  await isOpen("AllSubjects");
});

test("only the class chooser marks the group in use before a choice", async () => {
  await startApp();
  await open("ChooseClass");
  expect(marked()).toBe(device.platform.getPreference("chosenDbGroup"));
  await open("ChooseDatabase");
  // Both screens mark the chosen class first, but only the class chooser falls back to the group
  // in use, so here nothing is marked.
  expect(marked()).toBeUndefined();
});

test("the group chooser changes the group; offline and without a list it leads back", async () => {
  await startApp();
  await open("ChooseGroup");
  await tap("Class XII & Class XII Pass Premium JEE(Main)");
  await isOpen("AllSubjects");
  expect(device.platform.getPreference("chosenDbGroup")).toBe(JEE);

  // With the stored list gone and no network, the chooser has no groups to show and opens its
  // dialog instead.
  device.platform.removeObject("usergroups", "1001");
  device.setOnline(false);
  await open("ChooseGroup");
  await isShown("Internet is required");
  await tap("Ok");
  await isOpen("AllSubjects");
});
