/*
 * Drives the question and reply forms in a browser page and judges them by the messages shown and
 * the requests that reached the portal. The helpers tap buttons, read and close messages, and play
 * the part of the device, which answers through functions on `window`. The portal is made to
 * refuse a request and then to accept it, so that a test can follow one form from a refusal to a
 * post. The steps of a test build on each other, so their order matters.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, showScreen } from "../../../../device/app";
import { CHAPTER, GROUP, SUBJECT } from "../../../../device/screens/places";
import { message } from "../../../../device/sight";
import { device } from "../../../../device/test";
import {
  ERROR_MESSAGE,
  INTERNET_ERROR,
  POST_QUESTION_OR_COMMENT_ERROR_MESSAGE,
} from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { updateSessionUser } from "../../../session/session";
import { sent, tap } from "../../../shell/forum/forum.fixture";
import { handleBackClick } from "../../../shell/frame/back/back";

const COMMENT = "/api/update/forumcomment";
const QUESTION = "/api/update/forumtopic";

const list = (name: string) => page.getByRole("combobox", { name });
const text = () => page.getByRole("textbox", { name: /Type your/ });
/**
 * Clicks the element directly and waits for nothing, so two calls in a row make a true double tap.
 */
const post = () => (page.getByRole("button", { name: "POST" }).element() as HTMLElement).click();

/**
 * Closing the message is part of the check: the next step needs the form free of it.
 */
async function reads(wanted: string): Promise<void> {
  await expect.poll(message).toBe(wanted);
  await tap("Ok");
}

/**
 * The operation is recorded but does nothing, so the test decides when and whether an answer
 * comes. The cast gives the three operations one signature for the mock.
 */
function stub<K extends "openFileExplorer" | "takePhoto" | "makeAsyncTaskCall">(operation: K) {
  const spy = vi.spyOn(device.platform, operation as "takePhoto").mockImplementation(() => {});
  onTestFinished(() => spy.mockRestore());
  return spy;
}

/**
 * The stubbed picker or camera returns nothing, so the path is handed to `resultcallback` as the
 * device would do it.
 */
async function attach(source: "TAKE PICTURE" | "UPLOAD FROM GALLERY", path: string): Promise<void> {
  await tap("Attach a picture");
  await tap(source);
  Reflect.get(window, "resultcallback")(path);
}

test("a question is checked in order, stays after a refusal, and goes out once", async () => {
  await showScreen("PostQuestion");
  CONTROLLER.origin = { from: "Notifications" };
  for (const [complaint, mend] of [
    ["Please select any Subject", () => list("Subject").selectOptions("Physics")],
    ["Please select any Chapter", () => list("Chapter").selectOptions("Electric Charges and Fields")],
    ["Please type your query.", () => text().fill("Why?")],
    ["Please select source of question", () => list("Source").selectOptions("Other standard books")],
    ["Comment field cannot be left empty", () => page.getByLabelText("Comment").fill('"A\\B" ')],
  ] as const) {
    // Every round posts first and mends afterwards, so a complaint out of turn fails the test.
    // After the fifth round the question is complete.
    post();
    await reads(complaint);
    await mend();
  }
  device.portal.force(QUESTION, 205);
  post();
  await reads(POST_QUESTION_OR_COMMENT_ERROR_MESSAGE);
  device.portal.force(QUESTION);
  // Only the text is filled in again. The subject, chapter, source and comment in the expected
  // record come from before the refusal.
  await text().fill('Why "so"?');
  post();
  post();
  await tap("OK");
  await isOpen("ForumTopics");
  const filed = { uid: "1001", op: "add", group: GROUP, catid: SUBJECT, cid: CHAPTER };
  const forumtopic = "Why &quotso&quot?";
  // The first request is the refused one and is cut off. The two taps after it must leave a single
  // record.
  expect(sent(QUESTION).slice(1)).toEqual([
    { ...filed, source: "other_books", other_source: '"A\\B" ', forumtopic },
  ]);
});

test("the form begins where the student was; offline its lists go back; another group empties it", async () => {
  await showScreen("ForumTopics");
  // Two groups are needed here, as the tabs are drawn for more than one.
  CONTROLLER.setVariable("chosenClass", `${GROUP},218151`);
  CONTROLLER.setVariable("activecatid", SUBJECT);
  await open("PostQuestion");
  await list("Chapter").selectOptions(CHAPTER);
  device.setOnline(false);
  for (const [name, other] of [
    ["Subject", "Chemistry"],
    ["Chapter", "Ray Optics"],
  ]) {
    // The browser has already moved the list when the network is found missing, so both lists are
    // checked for the recorded values.
    await list(name).selectOptions(other);
    await reads(INTERNET_ERROR);
    await expect.element(list("Subject")).toHaveValue(SUBJECT);
    await expect.element(list("Chapter")).toHaveValue(CHAPTER);
  }
  device.setOnline(true);
  // With two groups one tab is unselected. Its new form has no subject yet, and so its chapter
  // list is locked.
  await page.getByRole("tab", { selected: false }).click();
  await expect.element(list("Chapter")).toBeDisabled();
  await list("Subject").selectOptions("Mathematics");
  expect(CONTROLLER.getVariable("activegroupid")).toBe("218151");
});

test("a photo stays in its folder, and one without a file doesn't hold the reply back", async () => {
  await showScreen("Comments");
  updateSessionUser({ username: "../a\\b" });
  await tap("Reply to this comment");
  await isOpen("PostReply");
  post();
  await reads("Please type your reply.");
  const camera = stub("takePhoto");
  await attach("TAKE PICTURE", "/device/media/lens.svg");
  // The slash and the backslash of the name each become an underscore: "../a\b" ends up as
  // ".._a_b", which can't lead out of the folder.
  expect(camera.mock.calls[0]?.[0]).toMatch(/askexpertimages\/1001_\.\._a_b_\d+\.png$/);
  await text().fill(" Thanks ");
  post();
  await isOpen("Comments");
  // The reply goes out with its text alone, though a picture was attached. The `cid` makes it a
  // reply and not a new comment.
  expect(sent(COMMENT)).toEqual([
    { uid: "1001", op: "reply", nid: "9001", cid: "2", comment: "<p>Thanks</p>" },
  ]);
  expect(document.getElementById("comments_count")?.textContent?.trim()).toBe("6");
});

test("a picture is kept through a failed upload and a failed post, and a failed re-read opens the thread", async () => {
  await showScreen("PostReply");
  stub("openFileExplorer");
  await attach("UPLOAD FROM GALLERY", "/sdcard/<b>.png");
  // In the first round the upload fails and no comment is sent; in the second the upload succeeds
  // and the comment is refused. The file name must still be there both times, shown as text and
  // not as markup.
  for (const path of ["/api/forumupload", COMMENT]) {
    device.portal.force(path, 500);
    post();
    await reads(ERROR_MESSAGE);
    device.portal.force(path);
    await expect.element(page.getByText("<b>.png")).toBeVisible();
  }
  device.portal.force("/api/getforumtopicfromid", 500);
  post();
  await isOpen("Comments");
  await reads("Your comment has been posted. It will show when the page is loaded again.");
  // Two comments were sent, the refused one and the accepted one, and both carry the picture.
  expect(sent(COMMENT).map(({ comment }) => comment)).toEqual(
    Array(2).fill(expect.stringMatching(/^<p><img /)),
  );
});

/**
 * The part of a request to the device that the tests use: the name of the function on `window`
 * that takes the answer, and the data, which for an upload is "file:" and the path.
 */
interface Upload {
  callback: string;
  data: string;
}

/** The app asks the portal other things at its start, and a busy machine may do so late. */
const uploads = ({ mock }: ReturnType<typeof stub>): Upload[] =>
  mock.calls.map(([task]) => JSON.parse(`${task}`)).filter(({ data }) => `${data}`.startsWith("file:"));

test("a picture whose upload outlasts the form is posted on its own question", async () => {
  await showScreen("PostReply");
  stub("openFileExplorer");
  const upload = stub("makeAsyncTaskCall");
  await attach("UPLOAD FROM GALLERY", "/sdcard/a.png");
  post();
  // The form is left while its upload is still open, and a second form is opened for another
  // question.
  handleBackClick();
  await isOpen("Comments");
  await open("PostReply", "9004");
  const [{ callback, data }] = uploads(upload);
  expect(data).toBe("file:/sdcard/a.png");
  // The late answer must be posted on 9001, where the picture was attached, and must not touch the
  // form for 9004.
  Reflect.get(window, callback)({ status: 200, data: '[{"filepath":"/a.png"}]' });
  await text().fill("Mine");
  post();
  await isOpen("Comments");
  expect(sent(COMMENT)).toMatchObject([
    { op: "add", nid: "9001", comment: expect.stringContaining("/a.png") },
    { op: "add", nid: "9004", comment: "<p>Mine</p>" },
  ]);
});

// The third item gives the names to answer to. By request there are two answers, and the second,
// "/1.png", is the one posted. By the fixed name there is one answer, "/0.png", and it must count
// for the latest upload.
test.each([
  ["to the name in the request", "/1.png", (requests: Upload[]) => requests.map(({ callback }) => callback)],
  ["to the one fixed name", "/0.png", () => ["getserverImagePath"]],
])(
  "a double tap uploads once; an upload that is never answered gives way to the next, answered %s",
  async (_, posted, namesOf) => {
    await showScreen("PostReply");
    stub("openFileExplorer");
    const upload = stub("makeAsyncTaskCall");
    await attach("UPLOAD FROM GALLERY", "/sdcard/a.png");
    const clock = vi.spyOn(Date, "now");
    // The tap at 100 falls under the upload begun at 0 and is ignored. At 5000 that upload has
    // waited long enough to be replaced, which makes two uploads from three taps.
    for (const time of [0, 100, 5000]) {
      clock.mockReturnValue(time);
      post();
    }
    clock.mockRestore();
    expect(uploads(upload)).toHaveLength(2);
    for (const [place, name] of namesOf(uploads(upload)).entries())
      Reflect.get(window, name)({ status: 200, data: `[{"filepath":"/${place}.png"}]` });
    await isOpen("Comments");
    expect(sent(COMMENT)).toMatchObject([{ comment: expect.stringContaining(posted) }]);
  },
);
