/*
 * Tests the blog screens in a browser page against the test device and its portal. The screen
 * tests open a screen, act by visible labels, and check what is shown or which requests were sent.
 * Spies on the device's platform play a failing post or an upload that hasn't ended, and
 * onTestFinished removes them even when a test fails. The date and group rules are called
 * directly, and the spare forms are drawn into a detached element.
 */
import { render } from "lit-html";
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, showScreen } from "../../../device/generic/app";
import { shows } from "../../../device/sight";
import { device } from "../../../device/test";
import { ERROR_MESSAGE, INTERNET_ERROR, LIMIT_OF_QUESTIONS } from "../../generic/config/messages";
import { CONTROLLER } from "../../generic/controller";
import { tap } from "../../generic/screens.fixture";
import { stringify } from "../../native";
import { sent } from "../../shell/forum/forum.fixture";
import { handleBackClick } from "../../shell/frame/back/back";
import { newAttachment } from "../posts/attach";
import { attach, reads, rows, type } from "../posts/posts.fixture";
import { activeAmong, blogcreated, commentDate } from "./rules";
import { createblog, post } from "./spare.templates";

const LIST = "/api/getallblog";
const COMMENT = "/api/update/blogcomment";

test("dates are written in the device's time", () => {
  // Months count from 0, so 2 is March. The time is built from local parts, so the expected texts
  // hold in any time zone.
  const seconds = String(new Date(2016, 2, 3, 9, 5).getTime() / 1000);
  expect([blogcreated(seconds), commentDate(seconds), blogcreated("")]).toEqual([
    "March 3, 2016",
    "3/3/2016  9:5",
    "",
  ]);
});

test.each([
  ["Arts One", undefined, ["1", "2"]],
  ["Law One", ["arts", "law"], ["2"]],
  ["Music", ["arts", "law"], []],
])("groups of the blogs while %s is active, with programmes %j", (active, programmes, nids) => {
  // Without programmes the search word is "", which every title contains, so status alone decides
  // and 1 and 2 stay. "Law One" picks "law", which fits "LAW One" in any case, while group 3 drops
  // out for its status. "Music" names neither programme and gives no groups.
  const groups = [
    { nid: "1", title: "Arts One", status: "1" },
    { nid: "2", title: "LAW One", status: "1" },
    { nid: "3", title: "Law Two", status: "0" },
  ];
  expect(activeAmong(groups, active, programmes)).toEqual(nids);
});

test("the lists page, open links outside, and come back to their page", async () => {
  await showScreen("MyBlogs");
  expect(rows()).toEqual(["8001"]);
  await page.getByRole("link", { name: "a plan" }).click();
  expect(device.calls("openBrowser").map(({ values }) => values)).toEqual([["http://www.example.com/plan"]]);
  await page.getByRole("tab", { name: "All Blogs" }).click();
  await tap("Next page", "Read more");
  await shows("No comments for this question");
  handleBackClick();
  await isOpen("AllBlogs");
  expect(rows()).toEqual(["8011", "8012"]);
  const all = { uid: "1001", status: "1", limits: "10", all: "true" };
  // Pages count from 0 in the request. The second "1" comes from going back, as the list is then
  // fetched anew.
  expect(sent(LIST)).toEqual([
    { uid: "1001", limits: "10", all: "false", page: "0" },
    ...["0", "1", "1"].map((page) => ({ ...all, page })),
  ]);
});

test("a page that doesn't come leaves the list as it was; a refusal leads to the sign-in", async () => {
  await showScreen("AllBlogs");
  device.setOnline(false);
  await tap("Page 2");
  await reads(INTERNET_ERROR);
  device.setOnline(true);
  const portal = vi.spyOn(device.platform, "makeHttpPostCall");
  onTestFinished(() => portal.mockRestore());
  // Applies to the next post alone. Its status is 200, but the data is no list of blogs, and that
  // must end in the general error message too.
  portal.mockReturnValueOnce(stringify({ status: 200, data: "<html>" }));
  await tap("Page 2");
  await reads(ERROR_MESSAGE);
  // renderPage redraws only for a result with blogs, so ten rows and page 1 outlast both failures.
  expect([rows().length, document.querySelector(".paging [aria-current]")?.textContent]).toEqual([10, "1"]);
  device.portal.force("/api/blog/create", 205);
  expect(CONTROLLER.getService("Blogs").createBlog({})).toBe(LIMIT_OF_QUESTIONS);
  device.portal.force(LIST, 403);
  await tap("Page 2");
  await isOpen("Signin");
});

test("a refused reply doesn't take the next picture with it, and a failed post keeps the picture", async () => {
  await showScreen("BlogComments");
  await tap("Reply", "Submit");
  await reads("Please type your reply.");
  await tap("Add a comment");
  await attach();
  device.portal.force(COMMENT, 500);
  await tap("Submit");
  await reads(ERROR_MESSAGE);
  await shows("sketch.png");
  device.portal.force(COMMENT);
  await tap("Submit");
  await shows("Student 1001");
  await tap("Reply");
  await type('<b>"a"\n\\');
  await tap("Submit");
  // The first request is the one refused with 500, which slice(1) drops. The reply shows the
  // escaping: angle brackets become entities, each double quote becomes &quot without a semicolon,
  // the line break becomes a br tag, and the backslash stays single.
  await expect
    .poll(() => sent(COMMENT).slice(1))
    .toEqual([
      {
        uid: "1001",
        op: "add",
        nid: "8001",
        comment: expect.stringMatching(/^<p><img id="questiontext_image" .*><\/p>$/),
      },
      { uid: "1001", op: "reply", nid: "8001", cid: "1", comment: "<p>&lt;b&gt;&quota&quot<br />\\</p>" },
    ]);
});

test("what is typed while the picture goes up is posted with it", async () => {
  await showScreen("BlogComments");
  await tap("Add a comment");
  await attach();
  // The upload does nothing by itself, so it stays pending until the test calls its callback.
  const upload = vi.spyOn(device.platform, "makeAsyncTaskCall").mockImplementation(() => {});
  onTestFinished(() => upload.mockRestore());
  await tap("Submit");
  await type("Late");
  // The request is JSON text with the name of a function on window; calling that function plays
  // the platform's answer.
  const { callback } = JSON.parse(String(upload.mock.calls[0]?.[0]));
  Reflect.get(window, callback)({ status: 200, data: '[{"filepath":"/a.png"}]' });
  await expect.poll(() => sent(COMMENT)[0]?.comment).toMatch(/^<p>Late<div><\/div><img /);
});

test("a reply whose picture still goes up is posted beside the next one, which stays as it is typed", async () => {
  await showScreen("BlogComments");
  await tap("Add a comment");
  await type("First");
  await attach();
  const upload = vi.spyOn(device.platform, "makeAsyncTaskCall").mockImplementation(() => {});
  onTestFinished(() => upload.mockRestore());
  await tap("Submit", "Reply");
  await type("Second");
  const { callback } = JSON.parse(String(upload.mock.calls[0]?.[0]));
  Reflect.get(window, callback)({ status: 200, data: '[{"filepath":"/a.png"}]' });
  await shows("Student 1001");
  // The first comment is already shown here, and the open reply must have kept its text.
  await expect.element(page.getByRole("textbox")).toHaveValue("Second");
  await tap("Submit");
  await expect
    .poll(() => sent(COMMENT))
    .toMatchObject([
      { op: "add", comment: expect.stringMatching(/^<p>First<div><\/div><img /) },
      { op: "reply", comment: "<p>Second</p>" },
    ]);
});

test.each([
  ["Done", ["draft", "save"], post],
  ["Save", ["draft", "publish"], createblog],
])("the form that ends in %s offers the statuses %j", (label, statuses, form) => {
  // Drawing and one tap need no living screen, so an already aborted signal will do.
  const [box, send] = [document.createElement("div"), vi.fn()];
  render(form(newAttachment(AbortSignal.abort()), send), box);
  const button = box.querySelector<HTMLElement>(".accent");
  button?.click();
  const offered = Array.from(box.querySelectorAll("[name=status]"), (each) => each.getAttribute("value"));
  expect([button?.textContent, offered, send.mock.calls.length]).toEqual([label, statuses, 1]);
});

test("a first page that doesn't come can be asked for again", async () => {
  await showScreen("MyBlogs");
  // Set after My Blogs has loaded, so the single failure falls on the first page of All Blogs and
  // the retry reaches the portal.
  const portal = vi.spyOn(device.platform, "makeHttpPostCall");
  onTestFinished(() => portal.mockRestore());
  portal.mockReturnValueOnce(stringify({ status: 500, data: "" }));
  await page.getByRole("tab", { name: "All Blogs" }).click();
  await reads(ERROR_MESSAGE);
  await tap("Try again");
  await expect.poll(rows).toHaveLength(10);
});
