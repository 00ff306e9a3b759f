/*
 * Tests the forum in a browser page against the test device and its portal: lists, filters,
 * threads, questions and notifications. A test starts the app or a single screen, acts by visible
 * labels and swipes, and checks the open screen and the bodies that were sent. Where a picture
 * must still be going up, a spy holds the upload back and the test itself calls the function on
 * window that reports its end. Steps within a test build on each other, so their order matters.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, showScreen, startApp } from "../../../device/generic/app";
import { CHAPTER, GROUP, SUBJECT } from "../../../device/screens/places";
import { shows } from "../../../device/sight";
import { device } from "../../../device/test";
import { swipe } from "../../core/dom/swipe.fixture";
import { ERROR_MESSAGE, INTERNET_ERROR, LIMIT_OF_QUESTIONS } from "../../generic/config/messages";
import { CONTROLLER } from "../../generic/controller";
import { change, tap } from "../../generic/screens.fixture";
import { stringify } from "../../native";
import { sent } from "../../shell/forum/forum.fixture";
import { handleBackClick } from "../../shell/frame/back/back";
import { attach, choose, reads, rows, type } from "../posts/posts.fixture";
import { ownGroup, questionGroups } from "./groups";
import { getQuestionData } from "./list/request";
import { firstChoice } from "./post/choice";

const LIST = "/api/getforumtopics";
const QUESTION = "/api/update/forumtopic";
const COMMENT = "/api/update/forumcomment";
const JEE = "218151";

/**
 * From [50, 300] to [250, 300] x grows by 200 and y stays, which makes a swipe to the right.
 */
const swipeRight = () => swipe("#askanexpert_wrapper", [50, 300], [250, 300]);
const swipeLeft = () => swipe("#askanexpert_wrapper", [250, 300], [50, 300]);

function askOnPortal(count: number, forumtopic = "Why?"): void {
  for (let place = 0; place < count; place++) {
    // The uids run from 90 upward, so the questions belong to others than learner 1001.
    const question = { uid: `9${place}`, group: GROUP, catid: SUBJECT, cid: CHAPTER, forumtopic };
    device.portal.answer(QUESTION, stringify(question));
  }
}

test("a filter within a chapter names the category twice, and no value leaves its place", async () => {
  await startApp();
  CONTROLLER.setVariable("activecatid", SUBJECT);
  CONTROLLER.setVariable("activecourseid", CHAPTER);
  // Compared as text, since parsing would keep just the last of the two category keys. The quote
  // in the group comes out escaped, and the subjects 7 and 8 are joined as "7,8".
  expect(getQuestionData("Expert Answered Questions", ['1"'], ["7", "8"])).toBe(
    `{"uid":"1001","group":"1\\"","category":"${SUBJECT}","courseid":"${CHAPTER}","filter":"all","expert":"true","category":"7,8","limit":"10"}`,
  );
});

test.each([
  [{}, GROUP],
  [{ TAKE_USER_GROUPS: true }, "77"],
  [{ UNIQUE_GROUPS: true, GET_ALL_STATUS_ACTIVE_GROUPS: true }, `${GROUP},${JEE}`],
  [{ USE_ONLY_COURSES: true }, ""],
])("with %j a question goes to the groups %s", async (settings, groups) => {
  await startApp({ settings });
  // Group and batch are the same in each case, so the settings alone decide between the active
  // group, the batch, two groups or none.
  CONTROLLER.setVariable("activegroupid", GROUP);
  CONTROLLER.setVariable("activebatchid", "77");
  expect(questionGroups(ownGroup())).toBe(groups);
});

test.each([
  ["the open group", "", JEE],
  ["the first one listed, where the open one isn't", "user", GROUP],
])("among the groups with content a question begins with %s", async (_, type, group) => {
  await startApp({
    settings: { SHOW_ONLY_CONTENT_GROUPS: true },
    // Decides whether JEE is listed among the groups with content. With the type "" it is, and the
    // question begins there; with "user" it isn't, and GROUP comes first although JEE is active.
    prepare: () => change("group", JEE, { type }),
  });
  CONTROLLER.setVariable("activegroupid", JEE);
  await CONTROLLER.loadServices("Category");
  expect(firstChoice().group).toBe(group);
});

test("a question asked in the second of two classes stays there, also where the subjects have no tabs for them", async () => {
  const [catid, courseid] = ["2715", "3221"];
  await startApp({ settings: { GROUP_SELECTION_TAB: false } });
  CONTROLLER.enter({ groupid: JEE, catid, courseid });
  await CONTROLLER.loadServices("Category");
  expect(firstChoice()).toMatchObject({ group: JEE, subject: { nid: catid }, COURSEID: courseid });
  // Working out the first choice must not move the place: the group entered above is still the
  // active one.
  expect(CONTROLLER.place.groupid).toBe(JEE);
});

test("page and filter outlast a thread; a mode with fewer pages begins at its first", async () => {
  await startApp({ prepare: () => askOnPortal(5) });
  await open("ForumTopics");
  await tap("Filter");
  await page.getByRole("checkbox", { name: "Physics" }).first().click();
  await page.getByRole("checkbox", { name: "Physics" }).last().click();
  await tap("Apply");
  swipeLeft();
  const second = rows();
  expect(second).toHaveLength(3);
  await tap("Open the question");
  await isOpen("Comments");
  swipeRight();
  await isOpen("ForumTopics");
  // The request counts pages from 0, so "1" is the second page. Coming back asks for it again with
  // the chosen category.
  expect([rows(), sent(LIST).at(-1)]).toMatchObject([
    second,
    { page: "1", category: expect.stringContaining(SUBJECT) },
  ]);
  await tap("Filter");
  expect(document.querySelectorAll(".subject_filter :checked")).toHaveLength(2);
  handleBackClick();

  device.setOnline(false);
  await tap("Previous page");
  await reads(INTERNET_ERROR);
  // The mark follows the page that is shown, so the failed request leaves it on 2.
  expect(document.querySelector(".paging [aria-current]")?.textContent).toBe("2");
  device.setOnline(true);
  await page.getByText("All Questions").first().click();
  await tap("My Questions");
  expect(rows()).toEqual(["9004"]);
  await shows("You");
  expect(sent(LIST).at(-1)).not.toHaveProperty("category");
});

test("a title that is left of a hostile body stays text", async () => {
  await startApp({
    prepare: () => askOnPortal(1, '<img src="/static/pictures/lens.svg">so &lt;b title="x"&gt;'),
  });
  await open("ForumTopics");
  // The entities are decoded for reading and the double quotes come out as single ones, yet none
  // of it becomes an element in the excerpt.
  await shows("so <b title='x'>");
  expect([document.querySelector(".excerpt :is(img, b, iframe)"), Reflect.get(window, "hacked")]).toEqual([
    null,
    undefined,
  ]);
});

test("a list that the portal fails leads back", async () => {
  await startApp({ prepare: ({ portal }) => portal.force(LIST, 500) });
  CONTROLLER.loadView("ForumTopics");
  await reads(ERROR_MESSAGE);
  await isOpen("AllSubjects");
});

test("a notified thread keeps the learner through a message, and only that thread leads to the subjects", async () => {
  await startApp();
  // Set before the view is loaded, as CommentsView reads the origin when it is made.
  CONTROLLER.origin = { from: "Notifications" };
  CONTROLLER.loadView("ForumTopics", "9001");
  await shows("Expert Answered");
  await isOpen("Comments");
  await tap("Add a comment", "Submit");
  await reads("Please type your comment.");
  await tap("2 replies");
  await shows("Thank you!");
  expect(page.getByRole("button", { name: "Reply", exact: true }).elements()).toHaveLength(1);
  handleBackClick();
  await isOpen("AllSubjects");
  // The second thread is opened from the list, so back leads to the list: the notification counts
  // for the first thread alone.
  await open("ForumTopics");
  await tap("Open the question");
  await isOpen("Comments");
  handleBackClick();
  await isOpen("ForumTopics");
});

test("a swipe offers to send the unsent reply, which goes out once", async () => {
  await showScreen("Comments");
  await tap("Reply");
  await type(" Yes ");
  // Folds the comment that was being answered. The text box goes, but the draft still counts as
  // unsent, so the swipe asks about it.
  await choose("Rohan");
  await expect.element(page.getByRole("textbox")).not.toBeInTheDocument();
  swipeRight();
  await tap("Ok");
  // A direct click right after Ok tries to send a second time; the sent comments must still hold
  // just one.
  (page.getByRole("button", { name: "Submit" }).element() as HTMLElement).click();
  await isOpen("ForumTopics");
  expect(sent(COMMENT)).toEqual([{ uid: "1001", op: "reply", nid: "9001", cid: "2", comment: "<p>Yes</p>" }]);
});

test("a comment is sent although the learner leaves at once, and they stay where they have gone", async () => {
  await showScreen("Comments");
  await tap("Add a comment");
  await type("Thanks");
  await tap("Submit");
  handleBackClick();
  await isOpen("ForumTopics");
  await open("AllSubjects");
  // Polled, as the comment may arrive after the learner has left. The next line checks that its
  // arrival opens no other screen.
  await expect.poll(() => sent(COMMENT)).toMatchObject([{ op: "add", comment: "<p>Thanks</p>" }]);
  await isOpen("AllSubjects");
});

test("a question goes out as it was at the tap, and leads nobody away who has opened another tab", async () => {
  await startApp();
  await open("Category", SUBJECT);
  await open("Course", CHAPTER);
  await page.getByRole("tab", { name: "Forum" }).click();
  await tap("Ask a question");
  await type("Why?");
  await attach();
  const files = CONTROLLER.getService("ContentUtils");
  // Does nothing, so the question waits for its picture while the learner goes to another tab.
  const upload = vi.spyOn(files, "uploadFiletoServer").mockReturnValue(undefined);
  onTestFinished(() => upload.mockRestore());
  await tap("Done");
  await page.getByRole("tab", { name: "Quizzes" }).click();
  await shows("PRACTICE TEST");
  // Plays the platform's report that the upload has ended, which lets the question go out with
  // text and picture.
  Reflect.get(window, "getserverImagePath")({ status: 200, data: '[{"filepath":"/sketch.png"}]' });
  await expect
    .poll(() => sent(QUESTION))
    .toMatchObject([{ forumtopic: expect.stringMatching(/Why\?.*sketch/) }]);
  await shows("PRACTICE TEST");
});

test("a question whose picture still goes up comes along to another group's form, and spares the next one there", async () => {
  await startApp();
  CONTROLLER.setVariable("activecatid", SUBJECT);
  await open("PostQuestion");
  const chooseChapter = async () => {
    await choose("Select Subject");
    await tap("Physics");
    await choose("Select Chapter");
    await page.elementLocator(document.querySelector("#select_chapter button") as Element).click();
  };
  await chooseChapter();
  await type("First?");
  await attach();
  const upload = vi.spyOn(device.platform, "makeAsyncTaskCall").mockImplementation(() => {});
  await tap("Done");
  await page.getByRole("tab", { selected: false }).click();
  // Belongs to the first question's upload, which is ended later, once the second question has
  // been typed.
  const { callback } = JSON.parse(String(upload.mock.lastCall?.[0]));
  upload.mockRestore();
  await shows("First?");
  await type("Second?");
  Reflect.get(window, callback)({ status: 200, data: '[{"filepath":"/a.png"}]' });
  await expect.poll(() => sent(QUESTION)).toHaveLength(1);
  await chooseChapter();
  await tap("Remove", "Done");
  await isOpen("ForumTopics");
  // Eight characters show that the first has markup after its text, while the seven of "Second?"
  // are the whole question, without a picture.
  expect(sent(QUESTION).map(({ forumtopic }) => forumtopic.slice(0, 8))).toEqual(["First?<d", "Second?"]);
});

test("a question is checked in order, names its source, and can be mended after a refusal", async () => {
  await startApp({ settings: { SHOW_SELECT_SOURCE_POPUP: true } });
  CONTROLLER.setVariable("activegroupid", GROUP);
  await open("PostQuestion");
  await choose("Select Chapter");
  await reads("Please select any Subject first.");
  // Each Done stops at the first thing lacking, and mending that brings up the next complaint:
  // subject, chapter, text.
  for (const [complaint, mend] of [
    ["Please select any Subject", () => choose("Select Subject").then(() => tap("Physics"))],
    [
      "Please select any Chapter",
      () => choose("Select Chapter").then(() => tap("Electric Charges and Fields")),
    ],
    ["Please type your question.", () => type("Why?")],
  ] as const) {
    await tap("Done");
    await reads(complaint);
    await mend();
  }
  const done = () => page.getByRole("dialog").getByRole("button", { name: "Done" }).click();
  await tap("Done");
  await done();
  await shows("Please select source of question");
  await choose("Other standard books");
  await done();
  await shows("Comment field cannot be left empty");
  // A quote and a brace could end a string and an object in JSON, so they show whether the text is
  // escaped on its way.
  await page.getByLabelText("Enter other source").fill('"}');
  device.portal.force(QUESTION, 401);
  await done();
  await reads(LIMIT_OF_QUESTIONS);
  device.portal.force(QUESTION);
  // The form is still open after the refusal, so the text can be changed. The source dialog then
  // accepts Done at once, as the earlier choice is kept.
  await type('Why "so"?');
  await tap("Done");
  await done();
  await isOpen("ForumTopics");
  // The refused attempt was sent as well, so the last one is taken.
  expect(sent(QUESTION).at(-1)).toEqual({
    ...{ uid: "1001", op: "add", group: GROUP, catid: SUBJECT, cid: CHAPTER },
    ...{ source: "other_books", other_source: '"}', forumtopic: "Why &quotso&quot?" },
  });
});

test("text and picture come along to another group's tab; the clipboard gives words only", async () => {
  await startApp();
  CONTROLLER.setVariable("activegroupid", GROUP);
  await open("PostQuestion");
  await attach();
  await type("Why?");
  await page.getByRole("tab", { selected: false }).click();
  await choose("Select Subject");
  await tap("Physics");
  await choose("Select Chapter");
  await page.elementLocator(document.querySelector("#select_chapter button") as Element).click();
  const clipboardData = new DataTransfer();
  // The less-than sign must arrive as an entity and not begin a tag.
  clipboardData.setData("text/plain", "a<b");
  const box = page.getByRole("textbox");
  await box.click();
  box.element().dispatchEvent(new ClipboardEvent("paste", { clipboardData, cancelable: true }));
  await tap("Done");
  await isOpen("ForumTopics");
  expect(sent(QUESTION)).toMatchObject([
    { group: JEE, forumtopic: expect.stringMatching(/^Why\?a&lt;b<.*<img/) },
  ]);
  // Choosing another group's tab decides where the question goes, not which group is active.
  expect(CONTROLLER.place.groupid).toBe(GROUP);
});

test("within a chapter the forum keeps its swipes and files a question there", async () => {
  await startApp({ settings: { FORUM_ENABLE: true } });
  await open("Category", SUBJECT);
  await open("Course", CHAPTER);
  const tab = () => document.querySelector("#selection_wrapper [aria-selected=true]")?.id;
  await page.getByRole("tab", { name: "Forum" }).click();
  await tap("Ask a question");
  await type("Why?");
  // With unsent text a right swipe asks before leaving, and Ok sends the question.
  swipeRight();
  await tap("Ok");
  await isOpen("ForumTopics");
  expect([tab(), sent(QUESTION)]).toMatchObject(["forum", [{ catid: SUBJECT, cid: CHAPTER }]]);
  handleBackClick();
  await isOpen("Course");
  expect(tab()).toBe("videos");
  await page.getByRole("tab", { name: "Forum" }).click();
  await isOpen("ForumTopics");
  // The list has no use for a right swipe here, so it passes on to the chapter, which changes the
  // tab.
  swipeRight();
  await expect.poll(tab).not.toBe("forum");
});

test("notifications of one type are listed and marked, without network", async () => {
  await startApp();
  // nid and type are the same word, so the id that is marked as read below also tells the type.
  const notification = ["general", "action"].map((c_type) => ({
    nid: c_type,
    c_type,
    title: `A&nbsp;${c_type}`,
    description: "",
    created: "1",
  }));
  const table = vi.spyOn(device.platform, "getUserNotification").mockReturnValue(stringify({ notification }));
  device.setOnline(false);
  await open("ForumNotifications", "general");
  table.mockRestore();
  await shows("News & Updates");
  await shows("A general");
  expect(device.calls("updateNotificationReadStatus").map(({ values }) => values[1])).toEqual(["general"]);
});

test.each(["Comments", "PostQuestion"] as const)(
  "without network back still leads out of %s",
  async (key) => {
    await showScreen(key);
    // Cut after the screen has loaded, so that only leaving it happens offline. The list then
    // offers a retry, and back goes on to the subjects.
    device.setOnline(false);
    handleBackClick();
    await isOpen("ForumTopics");
    await reads(INTERNET_ERROR);
    await shows("Try again");
    handleBackClick();
    await isOpen("AllSubjects");
  },
);
