import { html } from "lit-html";
import { beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { device } from "../../../device/test";
import { CONTROLLER } from "../../core/controller";
import { replaceWrappers } from "../../core/dom/page";
import { platform } from "../../native";
import { OBJECT_USER_ID, restoreSessionUser } from "../../session/session";
import { handleBackClick } from "./back/back";
import { MavrinView } from "./mavrinview";
import { openSideMenu } from "./menus/sidemenu";

const loadView = vi.spyOn(CONTROLLER, "loadView").mockImplementation(() => {});
const onBack = vi.spyOn(CONTROLLER, "onBack").mockImplementation(() => {});

beforeEach(() => {
  vi.clearAllMocks();
  replaceWrappers();
  device.signIn();
  restoreSessionUser();
});

const element = (selector: string) => document.querySelector<HTMLElement>(selector);
const isShown = (selector: string) => element(selector)?.checkVisibility() ?? false;

/** A screen on which the student sees the bell, and which notes what was there at each step. */
class ChapterView extends MavrinView<[title: string]> {
  readonly steps: unknown[] = [];

  override getTitle(title: string) {
    return title;
  }

  protected override getHeader() {
    return { notifications: true };
  }

  protected override renderContent(title: string) {
    const bell = element(".unread_notification")?.classList.contains("hidden");
    this.steps.push(["content", title, element(".title_text")?.textContent, bell]);
    this.renderTemplate(html`<p>Inertia</p>`, "content_wrapper");
  }

  protected override setCustomStyles(title: string) {
    this.steps.push(["styles", title, element("#content_wrapper")?.textContent]);
  }
}

test("header and badge are there before the content, the content before its styles", () => {
  const view = new ChapterView();
  view.render("Laws of <Motion>");
  expect(view.steps).toEqual([
    ["content", "Laws of <Motion>", "Laws of <Motion>", false],
    ["styles", "Laws of <Motion>", "Inertia"],
  ]);
});

test("the bell is marked until every notification has been read", () => {
  new ChapterView().render("Motion");
  expect(element(".unread_notification")?.classList.contains("hidden")).toBe(false);
  for (const { nid } of JSON.parse(platform.getUserNotification(OBJECT_USER_ID)).notification) {
    platform.updateNotificationReadStatus(OBJECT_USER_ID, nid, 1);
  }
  new ChapterView().render("Motion");
  expect(element(".unread_notification")?.classList.contains("hidden")).toBe(true);
});

test("Enter in the header's search field opens the search, and back closes the field first", async () => {
  new ChapterView().render("Motion");
  element("#search_icon")?.click();
  await userEvent.keyboard("  {Enter}");
  expect(loadView).not.toHaveBeenCalled();
  await userEvent.keyboard("friction{Enter}");
  expect(loadView).toHaveBeenCalledExactlyOnceWith("Search", "friction");

  element("#back")?.click();
  expect(isShown("#search_text")).toBe(false);
  expect(onBack).not.toHaveBeenCalled();
  handleBackClick();
  expect(onBack).toHaveBeenCalledOnce();
});

test("back, a tap beside it and the end of its screen close the side menu", () => {
  const view = new ChapterView();
  view.render("Motion");
  const closings = [handleBackClick, () => element(".tss-bg")?.click(), () => view.end()];
  for (const close of closings) {
    openSideMenu(html`<button>Offers</button>`, view.life);
    expect(isShown(".tss--open")).toBe(true);
    expect(element("#content_wrapper")?.inert).toBe(true);
    close();
    expect(element(".tss-bg")).toBeNull();
    expect(element("#content_wrapper")?.inert).toBe(false);
  }
  expect(onBack).not.toHaveBeenCalled();
});
