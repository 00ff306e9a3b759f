/*
 * Taps the footer's tabs and checks which view is asked for and how the list of visits changes.
 * Each case sets the active view, the audio mode and the visits, draws the footer and clicks a tab
 * by its label. The view loader is replaced, so its calls are recorded and no screen opens.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { device } from "../../../device/test";
import { CONTROLLER } from "../../core/controller";
import { closeDialog } from "../../core/dialogs";
import { replaceWrappers } from "../../core/dom/page";
import type { ScreenKey } from "../../core/tables";
import { quizServices } from "../../services/quiz/services";
import { renderFooter } from "./footer";
import type { Landing } from "./visits";
import { visits } from "./visits";

const loadView = vi.spyOn(CONTROLLER, "loadView").mockImplementation(() => {});

beforeEach(() => {
  // The Test tab needs the Quiz service, which it asks for the collections before it opens.
  CONTROLLER.loadConfig({ Quiz: { load: quizServices.Quiz.load } }, {});
  loadView.mockClear();
  replaceWrappers();
});

function tap(label: string, on: ScreenKey, history: Landing[], audioPrep = false): void {
  // Together with audioPrep this decides whether a tap is ignored: the tab of the active view does
  // nothing unless the audio mode is on.
  CONTROLLER.activeViewName = on;
  CONTROLLER.setVariable("audioPrep", audioPrep);
  visits.HISTORY = history;
  renderFooter();
  const tabs = document.querySelectorAll<HTMLElement>("#footer_wrapper button");
  // A label that matches no tab clicks nothing, which looks the same as an ignored tap.
  Array.from(tabs)
    .find((tab) => tab.textContent?.trim() === label)
    ?.click();
}

// A place visited again moves to the end: Planner leaves the middle of AllSubjects, Planner,
// BuyNow and gives AllSubjects, BuyNow, Planner.
test.each<[string, ScreenKey, Landing[], audio: boolean, opens: unknown[] | undefined, then: Landing[]]>([
  ["Learn", "AllSubjects", ["AllSubjects"], false, undefined, ["AllSubjects"]],
  ["Learn", "Course", ["AllSubjects", "Planner"], false, ["AllSubjects"], ["Planner", "AllSubjects"]],
  ["Learn", "AllSubjects", ["AllSubjects", "AudioPrep"], true, ["AllSubjects"], ["AudioPrep", "AllSubjects"]],
  [
    "DuvuZodu",
    "AllSubjects",
    ["AllSubjects"],
    false,
    ["AllSubjects", "AudioPrep"],
    ["AllSubjects", "AudioPrep"],
  ],
  ["Test", "AllSubjects", ["AllSubjects"], false, ["TestCollection"], ["AllSubjects", "TestCollection"]],
  [
    "Test",
    "TestCollection",
    ["AllSubjects", "TestCollection"],
    false,
    undefined,
    ["AllSubjects", "TestCollection"],
  ],
  [
    "Planner",
    "BuyNow",
    ["AllSubjects", "Planner", "BuyNow"],
    false,
    ["Planner"],
    ["AllSubjects", "BuyNow", "Planner"],
  ],
  ["Explore", "AllSubjects", ["AllSubjects"], true, ["BuyNow"], ["AllSubjects", "BuyNow"]],
  // Nothing is noted before the subjects screen has begun the list.
  ["Planner", "TestCollection", [], false, ["Planner"], []],
])("%s on %s after %j", async (label, on, history, audio, opens, then) => {
  tap(label, on, history, audio);
  // The Test tab loads its code and its list first, so the call comes later than the click. The
  // visits are noted before the view is loaded and can be compared right after.
  await expect.poll(() => loadView.mock.calls).toEqual(opens ? [opens] : []);
  expect(visits.HISTORY).toEqual(then);
  expect(CONTROLLER.getVariable("audioPrep")).toBe(label === "DuvuZodu");
});

// The network is checked before the visit is noted, so the list stays as it was.
test.each(["Planner", "Explore"])("offline, %s stays where it is and says why", (label) => {
  device.setOnline(false);
  tap(label, "AllSubjects", ["AllSubjects"]);
  expect(loadView).not.toHaveBeenCalled();
  expect(visits.HISTORY).toEqual(["AllSubjects"]);
  expect(document.getElementById("alert_dialog")?.textContent).toContain("Internet is required.");
  closeDialog();
});
