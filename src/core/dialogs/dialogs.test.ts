/*
 * These tests open dialogs in a browser page through the exported functions, press their buttons
 * and look at what is left in the document. Each starts from a new frame with a focused button in
 * it, and ends by closing whatever still lies over the page. Because "Ok" on a message goes
 * through a handler that the dialogs module keeps, the handler is set once, before the tests run.
 * The later tests go on to solutions and the roll number form, where a simulated device records
 * the calls that the app makes to it.
 */
import { html } from "lit-html";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { device } from "../../../device/test";
import { INTERNET_ERROR } from "../../config/messages";
import { type AsyncTask, type Json, parse } from "../../native";
import { OBJECT_USER_DATA, OBJECT_USER_ID, setSessionUser } from "../../session/session";
import { backFromSolution, showSolutionDialog } from "../../shell/frame/back/solution";
import { acknowledgeMessage } from "../../shell/links/leavenotification";
import { publishPageFunctions } from "../../shell/start/pagefunctions";
import { viewSyllabusDialog } from "../../widgets/popups/portaltexts";
import { corvane_update_dialog_show } from "../../widgets/popups/updatedialog";
import { captureRollNumber } from "../../widgets/rollnumber/rollnumber";
import { CONTROLLER } from "../controller";
import { replaceWrappers } from "../dom/page";
import { View } from "../view";
import {
  closeDialog,
  corvane_confirm_dialog_show,
  corvane_dialog_show,
  onAcknowledge,
  replacePageBoxes,
} from ".";

const button = (name: string) => page.getByRole("button", { name });
const dialog = () => document.getElementById("alert_dialog") as HTMLElement;

// Without this "Ok" would run the callback straight away, as the module's default does, and the
// cases on changing screens and on the test series would fail.
onAcknowledge(acknowledgeMessage);

beforeEach(() => {
  replaceWrappers();
  // A layer remembers what had the focus when it opened and gives it back on closing, so there has
  // to be something focused to return to.
  const opener = document.createElement("button");
  document.getElementById("content_wrapper")?.replaceChildren(opener);
  opener.focus();
});

afterEach(() => {
  // Layers hang on the body, outside the frame, so a new frame alone would leave them lying over
  // the next test.
  closeDialog();
});

test("text from outside stays text; only our own templates are markup", () => {
  // Holds an image with a handler, a link and a line break. Drawn as text, it adds no element and
  // comes back from `textContent` unchanged.
  const hostile = `<img src="" onerror="document.title = 'taken'"><a href="x">Prize</a>\nsecond line`;
  corvane_dialog_show(hostile);
  expect(dialog().querySelector("img, a")).toBeNull();
  expect(dialog().textContent).toContain(hostile);

  corvane_update_dialog_show(hostile, `${hostile} www.example.com/new.`);
  expect(dialog().querySelector("img")).toBeNull();
  expect(Array.from(dialog().querySelectorAll("a"), (link) => link.href)).toEqual([
    "https://www.example.com/new",
  ]);

  // The second argument is taken as markup, unlike the title: the bold word becomes an element,
  // while the handler attribute has to be gone.
  viewSyllabusDialog(hostile, `<b>Optics</b>${hostile}`);
  expect(dialog().querySelector("b")?.textContent).toBe("Optics");
  expect(dialog().querySelector("[onerror]")).toBeNull();

  corvane_dialog_show(html`Call <b>support</b>`);
  expect(dialog().querySelector("b")?.textContent).toBe("support");
});

test("a confirmation runs its callback on consent alone, and never holds up the script", async () => {
  // `replacePageBoxes` overwrites both functions on the window, so they are kept here and put back
  // for the tests that follow.
  const { alert, confirm } = window;
  const consent = vi.fn();
  replacePageBoxes();
  // The answer comes before any button is pressed, so false means "not yet" as much as "no".
  expect(window.confirm("Leave?")).toBe(false);
  Object.assign(window, { alert, confirm });

  corvane_confirm_dialog_show("Leave?", consent);
  await button("Cancel").click();
  corvane_confirm_dialog_show("Leave?", consent);
  // Closes the question without a button, which must not count as consent. The second call finds
  // no layer left and tells so.
  expect(closeDialog()).toBe(true);
  expect(closeDialog()).toBe(false);
  expect(consent).not.toHaveBeenCalled();

  corvane_confirm_dialog_show("Leave?", consent);
  await button("Ok").click();
  expect(consent).toHaveBeenCalledOnce();
  expect(dialog()).toBeNull();
});

test("there is one dialog at a time, and each tells when it closes", async () => {
  const closed = vi.fn();
  // Both questions lead to the same third message, so whichever "Ok" were pressed, a dialog that
  // opens from a callback is put to the test.
  corvane_confirm_dialog_show("First", () => corvane_dialog_show("Third"));
  dialog().addEventListener("dialogclose", closed);
  corvane_confirm_dialog_show("Second", () => corvane_dialog_show("Third"));
  // Opening the second dialog closes the first within the same call, so the event has already been
  // raised and nothing needs to be awaited.
  expect(closed).toHaveBeenCalledOnce();
  // The button closes its own dialog before it runs the callback. The other way round, it would
  // close the third message that the callback had just opened.
  await button("Ok").click();
  expect(document.querySelectorAll("[role=dialog]")).toHaveLength(1);
  expect(dialog().textContent).toContain("Third");
});

test("the page beneath a dialog is out of reach, also a new one; what lies above is not", async () => {
  const opener = document.activeElement;
  corvane_dialog_show("Hello");
  // Opening moved the focus from the covered button to the layer itself, so one Tab leads to the
  // first button inside it.
  await userEvent.tab();
  expect(document.activeElement?.textContent).toBe("Ok");
  expect(document.getElementById("wrapper")?.inert).toBe(true);

  // Added to the body after the overlay, so it lies above the dialog and stays in reach.
  const tour = document.createElement("button");
  document.body.append(tour);
  tour.focus();
  expect(document.activeElement).toBe(tour);
  tour.remove();

  closeDialog();
  // The page is uncovered before "dialogclose" gives the focus back; an inert button couldn't take
  // it.
  expect(document.activeElement).toBe(opener);

  corvane_dialog_show("Hello");
  // The new frame comes in uncovered. An observer on the body covers it a moment later, hence the
  // polling.
  replaceWrappers();
  await expect.poll(() => document.getElementById("wrapper")?.inert).toBe(true);
  closeDialog();
  expect(document.getElementById("wrapper")?.inert).toBe(false);
});

// `next` holds the arguments of the last `loadView` call, and undefined means that there was none.
// The first three rows differ in one thing at a time: with another origin or another text, the
// same screen stays.
test.each([
  { screen: "BookItem", text: INTERNET_ERROR, from: "Notifications", next: ["AllSubjects"] },
  { screen: "BookItem", text: INTERNET_ERROR, from: "Course", next: undefined },
  { screen: "BookItem", text: "Ended", from: "Notifications", next: undefined },
  { screen: "Notifications", text: INTERNET_ERROR, from: "Notifications", next: ["Notifications"] },
  { screen: "Resource", text: INTERNET_ERROR, from: "Notifications", next: undefined },
  { screen: "Certificatequiz", text: INTERNET_ERROR, from: "Notifications", next: undefined },
] as const)("on $screen, opened from $from, $text leads to $next", async ({ screen, text, from, next }) => {
  const loadView = vi.spyOn(CONTROLLER, "loadView").mockReturnValue();
  const callback = vi.fn();
  Object.assign(CONTROLLER, { activeViewName: screen });
  CONTROLLER.origin = { from };
  corvane_dialog_show(text, callback);
  await button("Ok").click();
  expect(loadView.mock.lastCall).toEqual(next);
  // The caller's own step runs in each of these cases, whether or not the screen changes.
  expect(callback).toHaveBeenCalledOnce();
  loadView.mockRestore();
});

test("on the test series screen, Ok only closes the message", async () => {
  const callback = vi.fn();
  Object.assign(CONTROLLER, { activeViewName: "TestSeries" });
  corvane_dialog_show("Ended", callback);
  await button("Ok").click();
  // The dialog closes before the screen is looked at, so it goes away even where the callback is
  // held back.
  expect(dialog()).toBeNull();
  expect(callback).not.toHaveBeenCalled();
});

test("a solution covers the page once it is drawn, and closing it turns the device back", async () => {
  const isCovered = () => document.getElementById("wrapper")?.inert;
  const turned = () => device.calls("setDeviceOrientation").length;
  const closed = vi.fn();
  showSolutionDialog("content");
  const panel = document.querySelector(".solution_embed_wrapper");
  panel?.addEventListener("dialogclose", closed);
  // The panel is still empty, and an empty layer counts as vacant and covers nothing.
  expect(isCovered()).toBe(false);
  // Drawing into the panel is noticed by an observer on its children, which then covers the page.
  panel?.append("The lecture", document.createElement("video"));
  await expect.poll(isCovered).toBe(true);

  await button("Close").click();
  expect(closed).toHaveBeenCalledOnce();
  expect(document.querySelector(".solution_embed_wrapper")).toBeNull();
  expect(isCovered()).toBe(false);
  expect(turned()).toBe(1);
  await expect.poll(() => device.calls("setStatusAndNavigationBar").at(-1)?.values).toEqual([true]);

  publishPageFunctions();
  expect(Reflect.get(window, "backFromSolution")(true)).toBe("");
  await expect.element(button("Buy Now")).toBeVisible();
});

test("a screen that follows a solution at once keeps the device as it holds it", () => {
  // Holds back whatever the closing puts off with a timer, so that the next screen's call can come
  // first.
  vi.useFakeTimers();
  onTestFinished(() => {
    vi.useRealTimers();
    CONTROLLER.activeView = undefined;
  });
  const beneath = new View();
  CONTROLLER.activeView = beneath;
  showSolutionDialog("content");
  backFromSolution();
  beneath.end();
  // Stands for the screen that follows. Once the timers have run, this must still be the last
  // orientation the device was given.
  device.platform.setDeviceOrientation("remove");
  vi.runAllTimers();
  expect(device.calls("setDeviceOrientation").at(-1)?.values).toEqual(["remove"]);
});

test("a refused roll number keeps the form; an accepted one is noted in the session", async () => {
  setSessionUser(device.signIn());
  const openFileExplorer = vi.spyOn(device.platform, "openFileExplorer");
  device.portal.force("/api/rollnumber", 500);
  captureRollNumber("this test", true);
  await page.getByLabelText("Application Number", { exact: true }).fill("AB12345678 ");
  // The picker answers twice, and the task checked at the end still carries the first file.
  for (const path of ["/storage/card.pdf", ""]) {
    openFileExplorer.mockImplementation(() => Reflect.get(window, "resultcallback")(path));
    await button("Upload").click();
  }
  await button("Submit").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Error submitting roll number.");

  device.portal.force("/api/rollnumber");
  // Nothing is filled in again: the refused form has kept the number and the file.
  await button("Submit").click();
  await expect.element(page.getByText("Thank you for sharing the information.")).toBeVisible();
  expect(OBJECT_USER_DATA).toMatchObject({ rollno_status: "0" });
  const task = parse(device.calls("makeAsyncTaskCall").at(-1)?.values[0] as Json<AsyncTask>);
  expect(task?.data).toBe("file:/storage/card.pdf");
  // The number was typed with a space after it, which must not reach the address.
  expect(task?.url).toContain(`/api/rollnumber?uid=${OBJECT_USER_ID}&rollno=AB12345678&auth=true&status=1`);
});
