/*
 * Checks the generic header, right-hand menu, description dialog, uploads and notes in a running
 * app in the browser. Each test starts the app afresh with `startApp`, and fakes device or portal
 * answers where it needs particular ones.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { open, startApp } from "../../../device/generic/app";
import { CHAPTER, GROUP, LECTURE, SUBJECT } from "../../../device/screens/places";
import { shows } from "../../../device/sight";
import { device } from "../../../device/test";
import { OBJECT_USER_ID } from "../../session/session";
import { renderNotesList } from "../../shell/frame/menus/notes";
import { uploadImage } from "../../widgets/pictures";
import { CONTROLLER } from "../controller";
import { tap } from "../screens.fixture";
import { showChapterDescription } from "./description";
import { renderHeader } from "./header";

/**
 * The labels in the order shown, so the comparisons below also fix the order of the menu.
 */
const entries = () =>
  Array.from(document.querySelectorAll("#right-menu-wrapper button"), (each) => each.textContent);

// The setting asks for "blog", yet the error screen drops it together with the dashboard; the last
// three entries remain on both.
test("the menu follows screen and settings, and the error screen offers only what needs no learner", async () => {
  await startApp({ settings: { MENU_ITEMS: ["blog"], REPORT_ISSUE_ENABLED: true, DASHBOARD_ENABLE: true } });
  await tap("More");
  expect(entries()).toEqual(["Blogs", "Dashboard", "Reset App", "About Us", "Report Issue"]);
  await tap("Report Issue");
  await open("Error", "proxyerror");
  await tap("More");
  expect(entries()).toEqual(["Reset App", "About Us", "Report Issue"]);
});

test("the first screen counts unread notifications, and shows back only to close the search", async () => {
  // Only the first reading gives 5; later ones get the device's usual answer.
  vi.spyOn(device.platform, "getNotificationUnReadCount").mockReturnValueOnce(5);
  await startApp();
  expect(document.querySelector(".unread_notification")?.textContent).toBe("5");
  const back = page.getByRole("button", { name: "Back" });
  expect(back.query()).toBeNull();
  await tap("Search", "Back");
  // Closing the search must hide the back button again, and must not have been taken as a wish to
  // close the app.
  expect([back.query(), device.calls("closeApplication")]).toEqual([null, []]);
});

test("titles and descriptions keep their formatting and nothing else", async () => {
  await startApp();
  renderHeader('H<sub>2</sub>O<img src="x">');
  showChapterDescription("<b>Bold</b><script>1</script>");
  // The selector also looks for the two forbidden elements, so an `img` or `script` that survived
  // would lengthen the list and fail the test.
  const found = document.querySelectorAll("h1 :is(sub, img), #chap_description_dialog :is(b, script)");
  expect(Array.from(found, ({ localName }) => localName)).toEqual(["sub", "b"]);
  await tap("Ok");
  expect(document.getElementById("chap_description_dialog")).toBeNull();
});

test("an upload reaches only the screen that asked, while it lives", async () => {
  await startApp();
  // The answer holds two files, but the callback is expected to get the first path alone, "a".
  const answer = vi
    .spyOn(device.portal, "answer")
    .mockReturnValue({ status: 200, data: '[{"filepath":"a"},{"filepath":"b"}]' });
  const [gone, alive] = [vi.fn(), vi.fn()];
  // The signal has already been aborted, as for a screen that was left: `gone` must stay uncalled
  // although the portal answers with 200.
  uploadImage(AbortSignal.abort(), "one.jpg", gone);
  uploadImage(new AbortController().signal, "two.jpg", alive);
  await expect.poll(() => alive.mock.calls).toHaveLength(1);
  answer.mockRestore();
  expect([gone.mock.calls, alive.mock.calls]).toEqual([[], [["a"]]]);
});

// The note belongs to a lecture. It is expected with its chapter open and with no chapter open,
// but not under another chapter's id.
test.each([
  [CHAPTER, "A note"],
  ["", "A note"],
  ["3122", "No Notes"],
])('the notes with the chapter "%s" open', async (courseid, text) => {
  await startApp();
  await CONTROLLER.loadServices("Category", "Course");
  const note = {
    nid: "1",
    uid: OBJECT_USER_ID,
    resourceid: LECTURE,
    duration: "187",
    note: "A note",
    delete: "0",
  };
  device.platform.addOrUpdateNotes(JSON.stringify(note));
  CONTROLLER.setVariable("activegroupid", GROUP);
  CONTROLLER.setVariable("activecatid", SUBJECT);
  CONTROLLER.setVariable("activecourseid", courseid);
  renderNotesList({ play() {}, edit() {} });
  await shows(text);
});
