/*
 * Checks the tooltip's placing by numbers, then whole tours in the running app: what they wait
 * for, how they end and when they come again. The first cases call `place` directly; the others
 * start the app on the test device and read the tour's title from the page.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, startApp } from "../../../device/app";
import { CHAPTER, SUBJECT } from "../../../device/screens/places";
import { device } from "../../../device/test";
import { saveRecord } from "../../core/objectstore";
import { pause } from "../../core/time/pause";
import { CoachmarkService } from "../../services/tours/coachmark";
import { handleBackClick } from "../frame/back/back";
import { place } from "./placement";
import { startTour } from "./starttour";

const { platform } = device;
const button = (name: string) => page.getByRole("button", { name, exact: true });
const title = () => document.querySelector(".tool_tip_title")?.textContent;
/**
 * `offerTour` does nothing unless this property is "true".
 */
const prepare = () => platform.setProperty("showCoachMark", "true");

// In the first case the light reaches from 2 to 54, and 12 pixels of gap put the tooltip at 66.
// Its left edge would be 26 - 32 = -6 and is held at 8.
test.each([
  ["below what is at the top", 4, 6, "top_left", { left: 8, top: 66 }, "top"],
  ["inside the right edge", 312, 6, "top_left", { left: 72, top: 66 }, "top"],
  ["above what is at the bottom", 250, 690, "bottom_right", { left: 24, top: 524 }, "bottom"],
  ["below, where there is no room above", 100, 60, "bottom_left", { left: 72, top: 120 }, "top"],
  ["above, where there is no room below", 4, 690, "top_right", { left: 8, top: 524 }, "bottom"],
] as const)("the tooltip lies %s", (_, left, top, arrow, tooltip, edge) => {
  const [size, window] = [
    { width: 280, height: 150 },
    { width: 360, height: 740 },
  ];
  // `position` plays no part here, as one side of the element has room in each case.
  const placed = place({ left, top, width: 44, height: 44 }, { arrow, position: "top" }, size, window);
  expect(placed).toMatchObject({ tooltip, arrow: { edge } });
  // The arrow keeps 20 pixels from the tooltip's corners, so near the window's edge it can miss
  // the element's middle: in the first case it points at 8 + 20 = 28 instead of 26.
  expect(Math.abs(tooltip.left + placed.arrow.left - (left + 22))).toBeLessThanOrEqual(2);
});

test("a tour waits for the welcome, comes again after the back key, and never after Done", async () => {
  await startApp({ account: "newcomer@example.com", settings: { REPORT_TOURS: true } });
  await expect.element(page.getByText("Dear Isha")).toBeVisible();
  // Longer than the 400 milliseconds that `startTour` waits, so a missing title means that the
  // dialog holds the tour back.
  await pause(500);
  expect(title()).toBeUndefined();
  await button("Close").click();
  await expect.poll(title).toBe("Side menu");
  await expect.element(button("Back")).toBeDisabled();
  handleBackClick();
  // The back key closes the tour and not the app.
  expect([title(), device.calls("closeApplication")]).toEqual([undefined, []]);

  await open("AllSubjects");
  // Six presses lead from the first of seven steps to the last; Back and Next then go one step to
  // and fro.
  for (const name of [...Array(6).fill("Next"), "Back", "Next"]) await button(name).click();
  await expect.element(button("Next")).toBeDisabled();
  // Next has just been pressed but is disabled on this step, so the focus has to move.
  await expect.element(button("Done")).toHaveFocus();
  await button("Done").click();
  // The lengths must match too, which shows that the tour left by the back key sent no report.
  expect(new CoachmarkService().getAllCoachmarks()).toMatchObject([{ screen_type: "home", status: "1" }]);
  await startTour("allSubjects", new AbortController().signal);
  expect(title()).toBeUndefined();
});

test("a tour that was seen on another device doesn't come", async () => {
  await startApp({ prepare });
  saveRecord("coachmark", "1001", [{ screen_type: "home" }]);
  await startTour("allSubjects", new AbortController().signal);
  expect(title()).toBeUndefined();
});

test("a tour ends with its screen; offline the chapter's has one step, and back counts as seen", async () => {
  await startApp({ prepare });
  await open("Category", SUBJECT);
  await expect.poll(title).toBe("Chapter Selection");
  // Set before the chapter opens, because the steps are chosen from what is on the page when the
  // tour starts.
  device.setOnline(false);
  await open("Course", CHAPTER);
  await expect.poll(title).toBe("Topic Selection");
  await expect.element(button("Done")).toBeVisible();
  handleBackClick();
  await isOpen("Course");
  // Both tours were left, but only `course` has `isSeenWhenLeft`.
  expect((["categorySeen", "courseSeen"] as const).map((key) => platform.getProperty(key))).toEqual([
    "",
    "true",
  ]);
});
