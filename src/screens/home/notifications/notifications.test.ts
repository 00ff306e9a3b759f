import { afterEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, showScreen, startApp } from "../../../../device/app";
import { device } from "../../../../device/test";
import { CONTROLLER } from "../../../core/controller";
import { type Json, type Notification, stringify } from "../../../native";
import { handleBackClick } from "../../../shell/frame/back/back";

const { platform } = device;
const button = (name: string) => page.getByRole("button", { name });

async function listOf(json: Json<{ notification: Notification[] }>, kind?: string) {
  await startApp();
  vi.spyOn(platform, "getUserNotification").mockReturnValue(json);
  await open("Notifications", kind);
}

afterEach(() => vi.restoreAllMocks());

test.each([
  ["New lecture", "Resource"],
  ["Notes to read", "BookItem"],
  ["Exercise of the week", "Practicequiz"],
  ["Chapter of the month", "Course"],
  ["Chemistry is complete", "Category"],
  ["New tests on optics", "Course"],
  ["An expert has answered", "Comments"],
  ["The test series begins", "TestSeries"],
  ["Mathematics for engineers", "Course"],
  ["Mathematics is complete", "Category"],
  ["Weekly tests for engineers", "TestSeries"],
] as const)('"%s" opens %s', async (title, screen) => {
  // The institute's own forum would take the page away.
  await startApp({ settings: { FORUM_MODE: "" } });
  await open("Notifications");
  await button(title).click();
  await isOpen(screen);
});

test("what is opened from the subjects no longer counts as opened by a notification", async () => {
  await showScreen("Notifications");
  await button("Chemistry is complete").click();
  await isOpen("Category");
  handleBackClick();
  await isOpen("AllSubjects");
  expect(CONTROLLER.getVariable("previousView")).toBe("AllSubjects");
});

test("all count as read, and the rest of a long one opens nothing", async () => {
  await showScreen("Notifications");
  expect(platform.getNotificationUnReadCount("1001")).toBe(0);
  await button("Read More").click();
  await expect.element(button("Read Less")).toBeVisible();
  handleBackClick();
  await isOpen("AllSubjects");
  await expect.element(button("Planner")).toBeVisible();
});

test("news is harmless, and only its links to the web open", async () => {
  const description = `<img src="" onerror="document.title = 'x'"><a href="https://example.com/a"><b>web</b></a>
    <a href="tel:123">call</a> <a href="#">top</a> <a href="http://[">torn</a>`;
  await listOf(
    stringify({
      notification: [{ nid: "1", c_type: "general", title: "A&nbsp;B", description, created: 1 }],
    }),
  );
  await expect.element(page.getByRole("heading", { name: "A B" })).toBeVisible();
  expect(document.querySelector("[onerror]")).toBeNull();
  for (const name of ["web", "call", "top", "torn"]) await page.getByRole("link", { name }).click();
  expect(device.calls("openBrowser").map(({ values }) => values)).toEqual([["https://example.com/a"]]);
});

test("of a long table, too, only the beginning fills the list", async () => {
  const description = `<p>Holidays</p><table>${"<tr><td>Monday</td><td>closed</td></tr>".repeat(100)}</table>`;
  await listOf(
    stringify({ notification: [{ nid: "1", c_type: "general", title: "News", description, created: 1 }] }),
  );
  const height = () => document.querySelector(".notifications li")?.clientHeight;
  await expect.element(button("Read More")).toBeVisible();
  expect(height()).toBeLessThan(250);
  await button("Read More").click();
  expect(height()).toBeGreaterThan(2000);
});

test("of hundreds the first show at once and the others on the way down, and back from one leads to it", async () => {
  const notification = Array.from({ length: 300 }, (_, nid) => ({
    nid: String(nid),
    c_type: "action",
    title: `Entry ${nid}.`,
    description: "",
    created: 1,
    action_type: "category",
  }));
  await listOf(stringify({ notification }));
  const cards = () => document.querySelectorAll(".notifications > li");
  expect(device.calls("updateNotificationReadStatus")).toHaveLength(300);
  for (const count of [50, 100, 150]) {
    expect(cards()).toHaveLength(count);
    // As the keyboard and a screen reader move on.
    cards()[count - 1].querySelector("button")?.focus();
    await expect.poll(() => cards().length).toBeGreaterThan(count);
  }
  cards()[160].scrollIntoView();
  const place = () => cards()[160]?.getBoundingClientRect().top;
  const before = place();
  await button("Entry 160.").click();
  await open("Notifications");
  expect(place()).toBe(before);
});

test.each([
  [undefined, "No New Notifications"],
  ["general", "No New News"],
])("an unreadable list of kind %s says %j", async (kind, text) => {
  await listOf("{" as never, kind);
  await expect.element(page.getByText(text)).toBeVisible();
});
