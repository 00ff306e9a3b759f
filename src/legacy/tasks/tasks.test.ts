import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, showScreen } from "../../../device/generic/app";
import { CHAPTER } from "../../../device/screens/places";
import { message, shows } from "../../../device/sight";
import { device } from "../../../device/test";
import { chapterState } from "../../generic/base/chapterstate";
import { CONTROLLER } from "../../generic/controller";
import { tap } from "../../generic/screens.fixture";
import { handleBackClick } from "../../shell/frame/back/back";
import { FilteronEndDate } from "./filters";

const cards = () => document.querySelectorAll(".work").length;

test.each([
  ["03/01/2027", "0", 15, false],
  ["04/01/2027", "0", 0, true],
  ["04/01/2027", "2", 0, false],
  ["05/01/2027", "0", 0, false],
  ["06/01/2027", "3", 2, true],
  ["07/01/2027", "0", 2, false],
  ["", "0", 15, false],
])(
  "on 4 January a task due %s, of status %s, is within %i days: %s",
  (enddate, task_status, days, isKept) => {
    const now = new Date(2027, 0, 4, 15).getTime();
    expect(FilteronEndDate(days, [{ enddate, task_status }], now)).toHaveLength(Number(isKept));
  },
);

test("the list begins with what is pending, and back closes the panel first", async () => {
  await showScreen("ListTask");
  expect(cards()).toBe(3);
  await tap("Pending Tasks", "All");
  expect([cards(), document.querySelectorAll(".work:disabled").length]).toEqual([5, 1]);
  await tap("All Tasks", "Completed tasks");
  await shows("No Tasks");
  await tap("Completed Tasks");
  handleBackClick();
  expect([document.querySelector(".sheet"), CONTROLLER.getVariable("activecourseid")]).toEqual([
    null,
    CHAPTER,
  ]);
});

test("a task is done once its quiz opens", async () => {
  await showScreen("ListTask");
  await page.getByText("Do the exercise").click();
  await isOpen("Practicequiz");
  await expect
    .poll(() => CONTROLLER.getService("Task").getAllTasksonStatus("1", CHAPTER))
    .toMatchObject({ tasks: [{ task_id: "9503" }] });
});

test.each([
  [200, "Resource"],
  [404, "ListTask"],
  [401, "UnsubscribedResource"],
  [403, "Signin"],
] as const)("a lecture answered with %i leads to %s", async (status, screen) => {
  await showScreen("ListTask");
  if (status !== 200) device.portal.force("/api/downloadcontent", status);
  await page.getByText("Watch the first lecture").click();
  await isOpen(screen);
});

test("offline the list stays as it is, and a lecture remembers where the page stood", async () => {
  await showScreen("ListTask");
  device.setOnline(false);
  await tap("Pending Tasks", "All");
  expect([message(), cards()]).toEqual(["Internet is required.", 3]);
  await tap("Ok");
  device.setOnline(true);
  vi.spyOn(document.getElementById("wrapper") as HTMLElement, "scrollTop", "get").mockReturnValue(120);
  await page.getByText("Watch the first lecture").click();
  await isOpen("Resource");
  expect(chapterState.SCROLL_POSITION).toBe(120);
});

test("a list that doesn't come is not told as an empty one", async () => {
  await showScreen("ListTask");
  device.portal.force("/api/gettaskofuser", 500);
  await tap("Pending Tasks", "All", "Ok");
  expect(cards()).toBe(3);
  await open("ListTask");
  await tap("Ok");
  await shows("The tasks could not be loaded.");
});

test.each([
  [200, true, "ListTask", undefined],
  [401, true, "ListTask", undefined],
  [200, false, "Course", "Internet is required."],
] as const)(
  "back from a lecture answered with %i, online %s, leads to %s",
  async (status, isOnline, screen, text) => {
    await showScreen("Course");
    await page.getByRole("tab", { name: "Tasks" }).click();
    await shows("Pending Tasks");
    if (status !== 200) device.portal.force("/api/downloadcontent", status);
    await page.getByText("Watch the first lecture").click();
    await isOpen(status === 200 ? "Resource" : "UnsubscribedResource");
    device.setOnline(isOnline);
    handleBackClick();
    await isOpen(screen);
    expect(message()).toBe(text);
  },
);
