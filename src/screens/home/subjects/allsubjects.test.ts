/*
 * Runs the subjects screen in the whole app and changes the device's store, preferences, network
 * and portal to bring about each situation. Every test starts signed in on a prepared page. `land`
 * opens the screen and `settled` waits until the view has changed and is the one last asked for;
 * the helpers below them then read or tap the page. Counts, greetings and the tour arrive after
 * the landing, which is why they are polled for.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { replaceWrappers } from "../../../core/dom/page";
import "../../../../device/app";
import { product } from "../../../../device/content/accounts";
import { device } from "../../../../device/test";
import { CONTROLLER } from "../../../core/controller";
import { swipe } from "../../../core/dom/swipe.fixture";
import { saveRecord } from "../../../core/objectstore";
import { saveProducts, storedProducts } from "../../../services/account/products";
import { resetAllCachedConstants } from "../../../services/catalogue/cache";
import { restoreSessionUser, USER_PRODUCT_TYPE, updateSessionUser } from "../../../session/session";
import { handleBackClick } from "../../../shell/frame/back/back";
import { isSideMenuOpen } from "../../../shell/frame/menus/sidemenu";
import { preparePage } from "../../../shell/start/start";
import { setUserProductType } from "../../../shell/student/product";

/**
 * The group that shows by default here has Physics, Chemistry, Botany and Zoology; the other has
 * Mathematics in place of the last two.
 */
const MEDICAL = "233758";
const JEE = "218151";
const { platform, store } = device;

beforeEach(() => {
  // The spy lets the calls through and only records them; `settled` needs the record to know which
  // screen was asked for last.
  vi.spyOn(CONTROLLER, "loadView");
  device.signIn();
  return preparePage();
});

/** The next screen that is on display, once what opens over it by itself has opened too. */
async function settled() {
  // Remembers the view that is about to go. Call this right after the step that loads a screen:
  // once the new view is in place, the poll would wait for yet another change.
  const { activeView } = CONTROLLER;
  await expect.poll(() => CONTROLLER.activeView).not.toBe(activeView);
  // A landing may ask for a further screen by itself, so a changed view isn't enough. The names
  // agree only when the last request has been carried out.
  await expect
    .poll(() => CONTROLLER.activeViewName === vi.mocked(CONTROLLER.loadView).mock.lastCall?.[0])
    .toBe(true);
  return CONTROLLER.activeViewName;
}

function land(mode?: string) {
  CONTROLLER.loadView("AllSubjects", mode);
  return settled();
}

const texts = (selector: string) =>
  Array.from(document.querySelectorAll(selector), (found) => found.textContent?.trim());
/**
 * Gives undefined when nothing matches, which the tests use to state that no dialog is there.
 */
const text = (selector: string) => texts(selector)[0];
const tap = (selector: string) => document.querySelector<HTMLElement>(selector)?.click();
const titles = () => texts(".category strong");

test("a card tells what its subject holds", async () => {
  await land();
  expect(titles()).toEqual(["Physics", "Chemistry", "Botany", "Zoology"]);
  // Measured before and after the counts arrive, to show that the blank lines hold their place and
  // the card doesn't jump.
  const height = () => document.querySelector("#category_2726")?.clientHeight;
  const before = height();
  const counts = () => texts("#category_2726 .contents > span");
  await expect.poll(counts).toEqual(["72 Videos,", "8 E-books", "21 Assignments"]);
  expect(height()).toBe(before);
  await land("AudioPrep");
  expect([titles(), texts(".contents > span")]).toEqual([
    ["Quick recap"],
    ["18 Audios,", "3 E-books", "6 Assignments"],
  ]);
});

test("the chosen group shows although the session names another", async () => {
  updateSessionUser({ groups: [MEDICAL] });
  // The session and the stored choice disagree on purpose. Mathematics belongs only to the stored
  // one, so its card tells which of the two won.
  platform.setPreference("chosenDbGroup", JEE);
  await land();
  expect(titles()).toContain("Mathematics");
});

test.each(["null", "999"])(
  "the group that shows takes the place of %s, which was never there",
  async (left) => {
    // This product is tied to the bad id alone, and the product type is set while that id is still
    // the chosen one. The last check therefore tells whether the type fits the group that took
    // over.
    saveProducts([...storedProducts(), product("9", "On Memory Cards", "course sdcard", [left])]);
    platform.setPreference("chosenDbGroup", left);
    setUserProductType();
    await land();
    expect([MEDICAL, JEE]).toContain(platform.getPreference("chosenDbGroup"));
    expect(USER_PRODUCT_TYPE, "the way in which its content comes").toBe("hybrid");
  },
);

test.each([
  ["subject", "2727", ["title", "tags_details", "tid"]],
  ["group", MEDICAL, ["title"]],
  ["userproducts", "1001", ["title", "type", "group_data"]],
  ["usergroups", "1001", ["title"]],
  ["currentuser", "1", ["groups", "username", "firstname"]],
])("the subjects show although a record of %s has null in its fields", async (type, id, fields) => {
  await land();
  const spoil = (record: object) => ({ ...record, ...Object.fromEntries(fields.map((key) => [key, null])) });
  const stored = JSON.parse(platform.getObjectProperty(type, id, "content"));
  // A list also gets a null entry and a record with nothing but an id in front, so the readers
  // must get past these before they reach the spoilt entries.
  saveRecord(type, id, Array.isArray(stored) ? [null, { nid: "9" }, ...stored.map(spoil)] : spoil(stored));
  // The first landing has already read and drawn everything. Caches, session user and page are
  // renewed, or the second landing could pass on what was left from the first.
  resetAllCachedConstants();
  restoreSessionUser();
  replaceWrappers();
  await land();
  expect([titles().length, titles()[0]]).toEqual([4, "Physics"]);
});

test("groups and products of the wrong shape are a failure, and the old ones stay", async () => {
  await land();
  const kept = () =>
    ["usergroups", "userproducts"].map((type) => platform.getObjectProperty(type, "1001", "content"));
  const before = kept();
  // The status is good and the data is valid JSON; only the entry in the list is wrong. So the
  // check has to look at the shape, not just at whether parsing succeeds. One such answer is
  // queued for each of the two downloads.
  const nonsense = JSON.stringify({ status: 200, data: "[null]" });
  vi.spyOn(platform, "makeHttpGetCall").mockReturnValueOnce(nonsense).mockReturnValueOnce(nonsense);
  expect(CONTROLLER.getService("Group").getAllGroupsOnline()).toBeUndefined();
  expect(CONTROLLER.getService("User").downloadUserProducts()).toBe("error");
  expect(kept()).toEqual(before);
});

test("each card costs four native calls, and none when it is drawn again", async () => {
  const calls = () => device.calls().filter(({ name }) => name.includes("Relat")).length;
  const callsToDraw = async () => {
    const before = calls();
    await land();
    // A card that still waits holds no-break spaces, which trim() turns into an empty string. The
    // poll therefore ends only when every card has its first count, and all calls have been made
    // by then.
    await expect.poll(() => texts(".contents > span:first-child").every(Boolean)).toBe(true);
    return calls() - before;
  };
  const withFour = await callsToDraw();
  const again = await callsToDraw();
  // The fourteen cards must start from empty caches as the first four did, or the two numbers
  // couldn't be compared.
  resetAllCachedConstants();
  for (let nid = 1; nid <= 10; nid++) {
    saveRecord("subject", nid, { nid: String(nid), tid: String(nid), title: "Law" });
    store.addRelation("group", MEDICAL, "subject", nid);
    store.addRelation("subject", nid, "chapter", "3121");
  }
  const withFourteen = await callsToDraw();
  expect(titles()).toHaveLength(14);
  // What a landing costs apart from its cards cancels out in the subtraction: ten more cards at
  // four calls each make 40.
  expect(withFourteen - withFour).toBe(40);
  // Drawing again saves at least the 16 calls of four cards; other cached reads may add to that.
  expect(withFour - again).toBeGreaterThanOrEqual(16);
});

test("the drop-down changes banner and cards, also after a class was chosen elsewhere", async () => {
  CONTROLLER.setVariable("chosenClass", `${MEDICAL},1`);
  await land("AudioPrep");
  // Written as an attribute because an id that begins with a digit can't follow "#" in a selector
  // unescaped.
  tap(`[id="${JEE}"]`);
  await settled();
  // Changing the group keeps the place: the audio subjects stay until the footer leads back to the
  // lessons.
  expect([text(".active_group"), titles()]).toEqual([
    "Class XII & Class XII Pass Premium JEE(Main)",
    ["Quick recap"],
  ]);
  tap("#footer_learn");
  await settled();
  expect(titles()).toEqual(["Physics", "Chemistry", "Mathematics"]);
});

test("a class in use that isn't among what was bought is named too, and another one can be chosen", async () => {
  const bar = () => texts("#change_group_banner :is(.active_group, .choose_class_classes)");
  const other = "Class XII & Class XII Pass Premium JEE(Main)";
  saveProducts([product("9", "New", "course", [JEE])]);
  // With neither a title nor a display name there is nothing to call the group in use, so the
  // banner stays hidden. Once the record has both, the display name is the one that shows.
  saveRecord("group", MEDICAL, { nid: MEDICAL, title: "" });
  await land();
  expect(document.getElementById("change_group_banner")?.hidden).toBe(true);
  saveRecord("group", MEDICAL, { nid: MEDICAL, title: "MED-12", display_name: "Medical, Class XII" });
  // Both screens carry the banner and must name the same groups.
  for (const screen of ["AllSubjects", "Bookmarks"] as const) {
    CONTROLLER.loadView(screen);
    await settled();
    expect(bar()).toEqual(["Medical, Class XII", other]);
  }
  tap(`[id="${JEE}"]`);
  await settled();
  expect(bar()).toEqual([other]);
});

test("groups that the database lacks do no harm, and an unreadable list of groups is fetched again", async () => {
  // Only the last of the three groups can be shown: the first isn't in the database and the second
  // is removed from it below.
  updateSessionUser({ groups: ["1", JEE, MEDICAL] });
  platform.removeObject("group", JEE);
  saveRecord("usergroups", "1001", "error");
  await land();
  expect([text(".active_group"), titles().length]).toEqual(["Class XII Premium AIPMT(Medical)", 4]);
  // The stored list was the bare text "error", from which no choice can be read, so two choices
  // mean that a new list was fetched.
  expect(document.querySelectorAll(".choose_class_classes")).toHaveLength(2);
});

test("without network and without a list of groups, the student is told once why there is no choice", async () => {
  platform.removeObject("usergroups", "1001");
  device.setOnline(false);
  await land();
  // The notice comes on top of the page and doesn't replace it: the four subjects are there all
  // the same.
  expect([text("#alert_title"), titles().length]).toEqual(["Internet is required", 4]);
  tap("#alert_dialog button");
  // Closing this notice must leave the app running.
  expect(device.calls("closeApplication")).toEqual([]);
  await land();
  // On the second landing the cause is unchanged, but no dialog opens.
  expect([text("#alert_title"), titles().length]).toEqual([undefined, 4]);
});

test("back walks the places visited and then closes the app", async () => {
  await land();
  for (const tab of ["planner", "audioprep", "test"]) {
    tap(`#footer_${tab}`);
    await settled();
  }
  const walk = [];
  for (let step = 0; step < 3; step++) {
    handleBackClick();
    // The audio lessons and the subjects are the same screen, so its name alone wouldn't tell them
    // apart; the variable does.
    walk.push([await settled(), CONTROLLER.getVariable("audioPrep")]);
  }
  expect(walk).toEqual([
    ["AllSubjects", true],
    ["Planner", false],
    ["AllSubjects", false],
  ]);
  expect(device.calls("closeApplication")).toHaveLength(0);
  // An open drop-down takes the first back for itself. Only the second one closes the app.
  tap(".group_banner");
  handleBackClick();
  expect(device.calls("closeApplication")).toHaveLength(0);
  handleBackClick();
  expect(device.calls("closeApplication")).toHaveLength(1);
});

test("a swipe from the edge opens the menu and one back closes it, on this screen alone", async () => {
  await land();
  // Both swipes go 120 pixels to the right; only the start differs. From 180 nothing happens, from
  // 30 the menu opens.
  swipe(".subjects", [180, 300], [300, 300]);
  expect(isSideMenuOpen()).toBe(false);
  swipe(".subjects", [30, 300], [150, 300]);
  expect(isSideMenuOpen()).toBe(true);
  swipe("#offers", [200, 300], [80, 300]);
  expect(isSideMenuOpen()).toBe(false);

  tap("#footer_planner");
  await settled();
  swipe("#content_wrapper", [30, 300], [150, 300]);
  expect(isSideMenuOpen()).toBe(false);
});

test.each([
  ["#menu", "#touchSideSwipe"],
  [".group_banner", "#change_group_banner[open]"],
])("Escape closes what %s has opened, and the keyboard goes on from there", async (opener, opened) => {
  await land();
  document.querySelector<HTMLElement>(opener)?.focus();
  // Enter opens and Tab steps inside, which the next line confirms. After Escape the opened part
  // must be gone and the focus back on the element that opened it.
  await userEvent.keyboard("{Enter}{Tab}");
  expect(document.activeElement?.closest(opened)).not.toBeNull();
  await userEvent.keyboard("{Escape}");
  expect([document.querySelector(opened), document.activeElement?.matches(opener)]).toEqual([null, true]);
});

test("the tests, with which a student begins, wait until what a group switch was for has been seen", async () => {
  updateSessionUser({ user_preference: "1" });
  // Makes the first landing go on to the bookmarks. Only the next landing may bring the tests, and
  // back from them must stay on the subjects and not open them again.
  platform.setPreference("bookmark_changed_group", "true");
  expect(await land()).toBe("Bookmarks");
  await land();
  await expect.poll(() => CONTROLLER.activeViewName).toBe("TestCollection");
  handleBackClick();
  expect(await settled()).toBe("AllSubjects");
});

test.each([
  ["that the portal refuses", 401],
  ["that fail", 500],
])("who prefers tests %s is told once, and then has the subjects like everybody", async (_, status) => {
  updateSessionUser({ user_preference: "1" });
  platform.setProperty("showCoachMark", "true");
  device.portal.force("/api/getalltest_collection", status);
  await land();
  await expect.poll(() => text("#alert_title, .dialog h2, .dialog p")).toBeTruthy();
  // Closes the notice, behind which the tour has been waiting; the next back closes the tour's
  // tip.
  handleBackClick();
  await expect.poll(() => text(".tool_tip_title")).toBe("Side menu");
  handleBackClick();
  await land();
  // Nothing was closed since this landing, so the tour can only be first in line if the notice
  // didn't come again.
  await expect.poll(() => text(".tool_tip_title")).toBe("Side menu");
  expect(CONTROLLER.activeViewName).toBe("AllSubjects");
});

test("subjects show as soon as the content has been built, and so does a new student's tour", async () => {
  platform.setProperty("showCoachMark", "true");
  const subjects = ["2726", "2727", "2728", "2729", "4101"];
  for (const nid of subjects) store.removeRelation("group", MEDICAL, "subject", nid);
  // Has to be set before the landing, because the drawing reads it to choose between placeholders
  // and the notice that there are no subjects.
  platform.setBootstrapStatus("started");
  await land();
  expect(text("#learn_select_subject")).toBe("Your subjects are on their way.");
  for (const nid of subjects) store.addRelation("group", MEDICAL, "subject", nid);
  platform.setBootstrapStatus("completed");
  // Nothing is tapped or loaded here: the screen itself asks for the status every two seconds and
  // draws again. Five relations were put back, but one of those subjects isn't shown among the
  // lessons.
  await expect.poll(titles).toHaveLength(4);
  await expect.poll(() => text(".tool_tip_title")).toBe("Side menu");
});

test("subjects that came while the student was elsewhere are not missed", async () => {
  store.removeRelation("group", MEDICAL, "subject", "2727");
  platform.setBootstrapStatus("started");
  await land();
  // The next landing follows at once, before the open screen would ask for the status again. So
  // the landing itself must drop what was read during the build.
  store.addRelation("group", MEDICAL, "subject", "2727");
  platform.setBootstrapStatus("completed");
  await land();
  expect(titles()).toHaveLength(4);
});

// Application status, network and expected notice; without a notice the subject has to open.
test.each([
  ["", true, "Submit Application Number"],
  ["2", true, "Submit Application Number"],
  ["0", true, "you will gain access to previous year papers soon"],
  ["1", true, undefined],
  ["1", false, undefined],
])("papers of earlier years with the application status %j", async (rollno_status, isOnline, notice) => {
  // Turns the Physics card into the one for papers of earlier years, the only card that is checked
  // before it opens.
  window.SETTINGS = { PYP_NID: "2726" };
  const account = device.portal.accounts.named("student@example.com");
  // Online the status is known to the portal alone, so the app has to fetch it. Offline it is put
  // into the session, the only place left to find it.
  if (account && isOnline) device.portal.accounts.save({ ...account, rollno_status });
  else updateSessionUser({ rollno_status });
  device.setOnline(isOnline);
  await land();
  tap("#category_2726 .card");
  if (notice) await expect.poll(() => text("#alert_title")).toContain(notice);
  else expect(await settled()).toBe("Category");
});
