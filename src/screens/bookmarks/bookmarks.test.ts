/*
 * Runs the bookmarks of lectures and of document pages in a browser against a simulated device and
 * portal. The tests act through the visible buttons and then check both the screen and what the
 * portal has kept, which they read through a service of their own. Failures are staged by forcing
 * a status on a portal address, and forcing the address without a status lifts it again.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, showScreen, startApp } from "../../../device/app";
import { CHAPTER, GROUP, LECTURE, TOPIC } from "../../../device/screens/places";
import { device } from "../../../device/test";
import { ERROR_MESSAGE } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { drawTemplate } from "../../core/markup/templates";
import { type BookmarkQuery, BookmarksService } from "../../services/bookmarks/bookmarks";
import { handleBackClick } from "../../shell/frame/back/back";
import { getQueryParameterPdf, gettingBookmarkedStatus, pageBookmarkButton } from "./spare";

const LIST = "/api/getuserbookmarks";
const service = new BookmarksService();
/**
 * Takes the first match, since several elements may bear the same name and a locator with more
 * than one match can't be clicked.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true }).first();
const shows = (text: string) => expect.element(page.getByText(text)).toBeVisible();
/**
 * Trimmed because the template has line breaks around the icon and the title.
 */
const titles = () =>
  Array.from(document.querySelectorAll("#bookmark_contents .grow"), (row) => row.textContent.trim());
/**
 * Without a callback the service returns its answer directly, so the portal's list can be checked
 * without awaiting anything.
 */
const kept = () => service.getAllBookmarks({ uid: "1001" });
const lastBody = () => decodeURIComponent(String(device.calls("makeHttpPostCall").at(-1)?.values[1]));

async function choose(bar: string, choice: string) {
  await page.elementLocator(document.querySelector(`#${bar}_filter summary`) as Element).click();
  await button(choice).click();
}

// Each row pairs a filter with the fields it adds to the request. The subject and timings filters
// send the tid "t" as category_id, while get_bookmarks sends the query's own category_id "c". A
// course that wasn't given goes out as an empty string.
test.each<[BookmarkQuery["filter"], string]>([
  [undefined, '"sort":"asc"'],
  ["subject", '"category_id":"t","sort":"asc"'],
  ["timings", '"category_id":"t","course_id":"","sort":"asc"'],
  ["get_bookmarks", '"category_id":"c","course_id":""'],
])("the filter %s asks with %s", (filter, fields) => {
  expect(
    service.getAllBookmarks({ uid: "7", group_id: "g", tid: "t", category_id: "c", sort: "asc", filter }),
  ).toEqual([]);
  expect(lastBody()).toBe(`{"uid":"7","group":"g",${fields}}`);
});

test("a lecture is bookmarked under its subject's own id, once, also when the list fails", async () => {
  await showScreen("Course");
  // A tid that isn't the subject's. The bookmark must still get 2726, which shows that the id
  // comes from the subject's record and not from this variable.
  CONTROLLER.setVariable("activetid", "999");
  await button("Bookmark").click();
  const added = { nid: LECTURE, group_nid: GROUP, category_id: "2726", chapter_id: TOPIC, duration: "01:00" };
  // Two bookmarks were there before, so the new one comes first of three.
  expect(kept()).toMatchObject([added, {}, {}]);
  // Opening the chapter anew draws fresh buttons, so the pressed state must come from the portal's
  // answer.
  await open("Course", CHAPTER);
  await expect.element(button("Bookmark")).toHaveAttribute("aria-pressed", "true");

  // With the list failing, the click can't tell whether to add or to remove, so it must do neither
  // and show the error.
  device.portal.force(LIST, 500);
  await button("Bookmark").click();
  await shows(ERROR_MESSAGE);
  handleBackClick();
  device.portal.force(LIST);
  const notices = () => device.calls("showMessage").map(({ values }) => values[0]);
  const removed = "The Video has been removed from the bookmark section";
  device.portal.force("/api/update/userbookmarks", 500);
  // The first click asks, and "Ok" confirms. The refused update must not bring the notice of
  // success.
  for (const name of ["Bookmark", "Ok"]) await button(name).click();
  expect(notices()).not.toContain(removed);
  device.portal.force("/api/update/userbookmarks");
  for (const name of ["Bookmark", "Ok"]) await button(name).click();
  await expect.element(button("Bookmark")).toHaveAttribute("aria-pressed", "false");
  expect(notices()).toContain(removed);
  expect(kept()).toHaveLength(2);
});

test("the list is narrowed and ordered, and keeps its order after a removal", async () => {
  await showScreen("Bookmarks");
  await expect.poll(titles).toEqual(["Concentration", "Ohm's Law"]);
  // Without a subject the chapter filter opens no choices but shows a message, which the back
  // click then closes.
  await page.getByText("All Chapters").first().click();
  await shows("Please select Subject");
  handleBackClick();
  await choose("subject", "Physics");
  await expect.poll(titles).toEqual(["Ohm's Law"]);
  await choose("chapter", "Ray Optics");
  await shows("You have no Bookmarks");
  // A hasty student, whose first choice is answered last.
  let late = "";
  // Holds back the first request and keeps its task, while later ones go through as usual.
  vi.spyOn(device.platform, "makeAsyncTaskCall").mockImplementationOnce((task) => {
    late = task;
  });
  // Clicked directly and without a pause, so that the second question is put before the first is
  // answered. The ids are the nids of "All Subjects" and "Oldest".
  for (const choice of ["654321", "oldest"]) document.getElementById(choice)?.click();
  await expect.poll(titles).toEqual(["Ohm's Law", "Concentration"]);
  device.platform.makeAsyncTaskCall(late);
  // The callback's name leaves window once the answer has been handled. Without this wait the next
  // check could pass before the late answer had any chance to redraw the list.
  await expect.poll(() => JSON.parse(late).callback in window).toBe(false);
  expect(titles()).toEqual(["Ohm's Law", "Concentration"]);
  for (const name of ["Remove bookmark: Ohm's Law", "Ok"]) await button(name).click();
  await expect.poll(titles).toEqual(["Concentration"]);
  expect(document.querySelector("#order_filter summary")?.textContent).toBe("Oldest");
});

test("a list that fails is asked for again, and a refused lecture leaves the student where they were", async () => {
  await startApp();
  device.portal.force(LIST, 500);
  await open("Bookmarks");
  device.portal.force(LIST);
  await button("Try again").click();
  device.portal.force("/api/downloadcontent", 500);
  await button("Ohm's Law").click();
  await button("Ok").click();
  // The student's place is entered only after the resource has opened, so a refusal leaves the
  // course empty.
  expect(CONTROLLER.place.courseid).toBe("");
  handleBackClick();
  await isOpen("AllSubjects");
});

test("a page's bookmark opens the document there, in its own group, and leads back", async () => {
  await startApp();
  const place = { group_id: GROUP, category_id: "2726", course_id: CHAPTER, chapter_id: TOPIC };
  service.updateBookmark({
    ...place,
    action: "add",
    nid: "531211",
    duration: "2",
    title: "Proof",
    global_pin: 0,
  });
  await open("Bookmarks");
  // Another group is made active, so that the check below proves that the bookmark's own group is
  // taken.
  CONTROLLER.setVariable("activegroupid", "218151");
  await button("Proof").click();
  await isOpen("BookItem");
  expect(CONTROLLER.getVariable("activegroupid")).toBe(GROUP);
  // The bookmark's duration "2" holds the page number here. The end of the pattern keeps page=20
  // from passing.
  expect(document.querySelector<HTMLIFrameElement>("#content_wrapper iframe")?.src).toMatch(
    /[?&]page=2(&|$)/,
  );
  handleBackClick();
  await isOpen("Bookmarks");
});

// In the first row %20 becomes a space, the plus stays a plus, %u20B9 becomes one character and so
// does %C3, which isn't read as the start of a UTF-8 sequence. The value ends before "&page".
test.each([
  ["title", "?nid=5&title=a%20b+%u20B9%C3&page=2", "a b+₹Ã"],
  ["page", "?nid=5", "null"],
])("%s of %s is %j", (name, query, value) => {
  expect(getQueryParameterPdf(name, query)).toBe(value);
});

test("a page's bookmark is added and removed, and is not that of another document's page", async () => {
  await startApp();
  // With prev_view=bookmark only the document and the page are compared, so the other ids needn't
  // match those of the bookmark.
  const of = (nid: string) =>
    `?uid=1001&nid=${nid}&course_id=3121&cat_id=2726&chapter_id=41211&prev_view=bookmark`;
  drawTemplate(
    pageBookmarkButton(() => 2, of("531211")),
    document.getElementById("content_wrapper") as Element,
  );
  const mark = button("Bookmark this page");
  for (const name of ["Bookmark this page", "Save", "Ok"]) await button(name).click();
  expect(kept()).toMatchObject([{ nid: "531211", duration: "2", title: "Coulomb's Law: Summary" }, {}, {}]);
  await expect.element(mark).toHaveAttribute("aria-pressed", "true");
  // The same page number in another document must not count as bookmarked.
  gettingBookmarkedStatus(2, of("531212"));
  await expect.element(mark).toHaveAttribute("aria-pressed", "false");
  // The button now shows no mark, but its click asks the portal about the first document again,
  // finds the bookmark and offers to remove it.
  for (const name of ["Bookmark this page", "Ok"]) await button(name).click();
  await shows("Bookmark has been deleted");
  expect(kept()).toHaveLength(2);
});
