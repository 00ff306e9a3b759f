/*
 * Runs the question list against a simulated device and portal, and judges it by the cards on
 * display and the requests that were sent. The tests cover paging, filter and sort, the list
 * within a chapter, failures, and arrival by a link. Several compare whole requests, so a
 * parameter that is added or lost shows up there.
 */
import { expect, onTestFinished, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { isOpen, open, showScreen, startApp } from "../../../../device/app";
import { CHAPTER, GROUP, SUBJECT } from "../../../../device/screens/places";
import { message } from "../../../../device/sight";
import { device } from "../../../../device/test";
import { ERROR_MESSAGE, INTERNET_ERROR, POST_ACCESS_ERROR } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { saveRecord } from "../../../core/objectstore";
import { sent, tap } from "../../../shell/forum/forum.fixture";
import { handleBackClick } from "../../../shell/frame/back/back";
import { callForum } from "../../../shell/links/openers";

const BOTANY = "2728";
const settings = { FORUM_MODE: "" };
const cards = () => document.querySelectorAll("#renderqun_wrapper article").length;
const requests = () => sent("/api/getforumtopics");
const listed = () =>
  Array.from(document.querySelectorAll("[name=chapter]"), (box) => box.parentElement?.textContent);

/**
 * The first page holds 6 questions and the second brings the remaining 2. The scroll distance is
 * simply larger than the page, so it ends at the bottom.
 */
async function scrollToSecondPage(): Promise<void> {
  expect(cards()).toBe(6);
  document.getElementById("wrapper")?.scrollTo(0, 1e5);
  await expect.poll(cards).toBe(8);
}

test("the second page comes once: at first, after a change of mode, and back from a question", async () => {
  await showScreen("ForumTopics");
  await expect.poll(() => document.querySelectorAll("article mjx-container")).toHaveLength(1);
  await scrollToSecondPage();
  await tap("MY QUESTIONS", "tab");
  expect(document.querySelector("article")?.textContent).toMatch(
    /Class XII.*PHYSICS.*ELECTRIC.*Y\s.*2 days ago by You/s,
  );
  await tap("ALL QUESTIONS", "tab");
  await scrollToSecondPage();
  await page.getByText("Why is charge quantised?").click();
  await isOpen("Comments");
  handleBackClick();
  await isOpen("ForumTopics");
  await scrollToSecondPage();
  // The pages asked for, in order: 0 and 1 at first, 0 for "MY QUESTIONS", 0 and 1 after returning
  // to "ALL QUESTIONS", 0 and 1 after coming back from the question. A doubled or missing request
  // would change the string.
  expect(
    requests()
      .map(({ page }) => page)
      .join(""),
  ).toBe("0100101");
  // The page is scrolled down, so followBanner has taken the class off the header.
  expect(document.querySelector("#header.on_banner")).toBeNull();
});

test("a filter outlasts a visit to the answers; a sort keeps only its chapters", async () => {
  await showScreen("ForumTopics");
  await tap("Filter");
  await tap("Chemistry", "radio");
  expect(listed()).toContain("Solutions");
  await tap("Physics", "radio");
  // The spaces check that the text is trimmed before the search.
  await page.getByLabelText("Search your chapter").fill(" charges ");
  await userEvent.keyboard("{Enter}");
  expect(listed()).toEqual(["Electric Charges and Fields"]);
  await tap("Electric Charges and Fields", "checkbox");
  await tap("APPLY");
  const filtered = { uid: "1001", group: GROUP, courseid: CHAPTER, filter: "all", limit: "6", page: "0" };
  expect(requests().at(-1)).toEqual({ ...filtered, category: SUBJECT });

  await tap("Expert's Answer");
  await isOpen("ExpertAnswer");
  expect(document.querySelectorAll("article")).toHaveLength(2);
  handleBackClick();
  await isOpen("ForumTopics");
  // Coming back must repeat the same request, with the subject and the chapter.
  expect(requests().at(-1)).toEqual({ ...filtered, category: SUBJECT });
  await tap("Filter");
  // The view has been built anew, so the tick shows that the new dialog took over the applied
  // filter.
  await expect.element(page.getByLabelText("Electric Charges and Fields")).toBeChecked();
  handleBackClick();

  await tap("Sort");
  await tap("OLDEST TO NEWEST");
  // Polled because the sort starts with a delay after the sheet closes. The category is gone,
  // since sorting drops the subject, but courseid remains.
  await expect.poll(() => requests().at(-1)).toEqual({ ...filtered, sort: "3" });
  await tap("Filter");
  await tap("CLEAR");
  // toEqual treats an undefined property like a missing one, so this expects a request without
  // courseid. The chosen order is kept.
  expect(requests().at(-1)).toEqual({ ...filtered, courseid: undefined, category: SUBJECT, sort: "3" });
});

test("within a chapter the list names it, has no filter, and leads back to it", async () => {
  await startApp({ settings });
  await open("Category", SUBJECT);
  await open("Course", CHAPTER);
  await open("ForumTopics");
  expect(document.querySelectorAll("#chapter_content_wrapper article")).toHaveLength(6);
  // The chapter is sent although no filter was applied, and the filter button is missing.
  expect([requests()[0]?.courseid, document.getElementById("forum_filter")]).toEqual([CHAPTER, null]);
  handleBackClick();
  await isOpen("Course");
});

test("a tall screen fills by itself; a card names its own subject, wherever the student is", async () => {
  await startApp({ settings });
  // Flat cards stand for a tall screen.
  const flat = new CSSStyleSheet();
  flat.replaceSync(".forum_card { height: 1px; overflow: hidden; padding: 0 }");
  document.adoptedStyleSheets.push(flat);
  onTestFinished(() => void document.adoptedStyleSheets.pop());
  const question = { group: GROUP, catid: BOTANY, forumtopic: "Why are leaves green?" };
  // Ten more questions join the 8 already there, which makes three full pages of 6.
  for (const uid of Array.from({ length: 10 }, (_, place) => String(place)))
    device.portal.answer("/api/update/forumtopic", JSON.stringify({ ...question, uid }) as never);
  // The student is in one subject while the newest question belongs to another; the card must name
  // the question's.
  CONTROLLER.enter({ catid: SUBJECT });
  await open("ForumTopics");
  // No scrolling happens here: all 18 cards have to arrive because the end of the list stays in
  // view.
  await expect.poll(cards).toBe(18);
  expect(document.querySelector("article")?.textContent).toContain("BOTANY");
});

// The first row fails the request itself. The second leaves the student with a product whose group
// has no subjects, so the list is never requested.
test.each([
  [ERROR_MESSAGE, () => device.portal.force("/api/getforumtopics", 500)],
  ["No Subjects Available", () => saveRecord("userproducts", "1001", [{ nid: "1", groups: ["9"] }])],
])("%j leads back to the subjects", async (text, arrange) => {
  await startApp({ settings });
  arrange();
  await open("ForumTopics");
  expect(message()).toBe(text);
  await tap("Ok");
  await isOpen("AllSubjects");
});

test("offline the list offers another try; a product without questions bars asking", async () => {
  await startApp({ settings });
  saveRecord("userproducts", "1001", [{ nid: "1", groups: [GROUP], allowed_no_of_questions: 0 }]);
  device.setOnline(false);
  await open("ForumTopics");
  expect(message()).toBe(INTERNET_ERROR);
  await tap("Ok");
  device.setOnline(true);
  await tap("Try again");
  await tap("Ask a question");
  // The 6 cards came with the second try, and the refused question leaves the student on the list.
  expect([cards(), message(), CONTROLLER.activeViewName]).toEqual([6, POST_ACCESS_ERROR, "ForumTopics"]);
});

test.each(["/forum", "/forum?ftid=1"])(
  "after the link %s a question of the list leads back to the list",
  async (link) => {
    await startApp({ settings });
    callForum(link);
    // The portal doesn't know that question.
    if (link.includes("ftid")) await tap("Ok");
    // This button has no handler of its own; the click reaches the card around it.
    await tap("5 comments");
    await isOpen("Comments");
    handleBackClick();
    await isOpen("ForumTopics");
  },
);
