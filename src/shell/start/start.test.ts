/*
 * Checks which screen a start opens for a given state of device, session and address.
 * CONTROLLER.loadView is replaced by a spy, so the choice is logged and no screen is built. The
 * state is prepared first, then startWith() sets the query, runs start() and gives the logged
 * calls. The later tests use the same start to reach what it leaves running: the watch on the
 * network, the functions on window, the refusal of a session and the back key.
 */
import { afterEach, expect, test, vi } from "vitest";
import { message } from "../../../device/sight";
import { device } from "../../../device/test";
import { INCOMPLETE_SITE_ACCOUNT } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { closeDialog } from "../../core/dialogs";
import { saveRecord } from "../../core/objectstore";
import { View } from "../../core/view";
import type { PropertyName } from "../../native";
import { returning } from "../../screens/account/screens.fixture";
import { updateSessionUser } from "../../session/session";
import { onAccessDenied } from "../entry/denied";
import { openedPages } from "../entry/roads.fixture";
import { setSsoUsername } from "../entry/signon";
import { handleBackClick } from "../frame/back/back";
import { start } from "./start";

const { platform, phone } = device;
const loadView = vi.spyOn(CONTROLLER, "loadView").mockImplementation(() => {});
/**
 * Kept before a test changes the query, for afterEach to put back.
 */
const address = location.href;

// As in the Android app, the store gives none of the content before its database is open.
const { getRelatedObjects, getObjectProperty } = platform;
/**
 * The log of calls serves as the state: the database counts as open once initializeUser has been
 * called.
 */
const isOpen = () => device.calls("initializeUser").length > 0;
vi.spyOn(platform, "getRelatedObjects").mockImplementation((...path) =>
  isOpen() ? getRelatedObjects(...path) : "",
);
// Only types that begin with "group", such as "group_bootstrap", are held back until then. Others
// are answered at once.
vi.spyOn(platform, "getObjectProperty").mockImplementation((type, ...place) =>
  isOpen() || !type.startsWith("group") ? getObjectProperty(type, ...place) : "",
);

async function startWith(query = ""): Promise<unknown[]> {
  // replaceState changes the address without loading the page, so start() finds the query and the
  // test goes on running.
  history.replaceState(null, "", `${location.pathname}?${query}`);
  await start();
  return loadView.mock.calls;
}

// The address, the settings and the sign-on name all outlive a test and would steer the start of
// the next one.
afterEach(() => {
  history.replaceState(null, "", address);
  window.SETTINGS = {};
  setSsoUsername("");
});

/**
 * Complete data from a sign-on site. Its row shows that even this signs nobody in unless the app
 * has noted that the student left for that site.
 */
const signOnReturn = "uemail=student@example.com&upsid=1&umobile=9000000001&username=asha&first_name=Asha";

// A row holds its title, the preparation, the query and the arguments of the one loadView call
// expected. The preparation is a function, so that it runs inside its own test and not while the
// table is built.
test.each<[string, prepare: () => void, query: string, screen: unknown[]]>([
  ["nobody has signed in", () => {}, "", ["SigninLanding"]],
  ["nobody has signed in, with a sign-on site", () => phone.enableSignOn(true), "", ["SigninRedirect"]],
  [
    "the portal has refused the session",
    () => returning({ loginRequiredOnline: true }),
    "",
    ["SigninLanding"],
  ],
  ["a known student", () => returning({}), "", ["AllSubjects"]],
  ["the first content has failed", () => failed(), "", ["SigninLanding"]],
  ["a session without groups has no subjects", () => withoutGroups(""), "", ["SigninLanding"]],
  [
    "a session without groups shows subjects all the same",
    () => withoutGroups("233758"),
    "",
    ["AllSubjects"],
  ],
  ["today's test waits", () => waiting("todays_test_object"), "", ["TestCollection", "true"]],
  ["a course that was paid has come", () => paid(), "", ["BuyNowEnrollment"]],
  ["another student's course has come", () => paid("1002"), "", ["AllSubjects"]],
  ["the first download was cut off", () => cutOff(true), "", ["Bootstrap"]],
  ["it was cut off, and the portal has refused the session", () => cutOff(true, true), "", ["SigninLanding"]],
  ["it was cut off, and there is no network", () => cutOff(false), "", ["AllSubjects"]],
  ["a return from a sign-on site that nobody left for", () => {}, signOnReturn, ["SigninRedirect"]],
  [
    "the sign-on site doesn't know the student's address",
    () => platform.setPreference("leftforsignon", "true"),
    "username=asha&upsid=1",
    ["SigninRedirect", { error_msg: INCOMPLETE_SITE_ACCOUNT }],
  ],
  [
    "a social return without our time stamp",
    () => {},
    "email=student@example.com&timestamp=",
    ["SigninLanding"],
  ],
])("%s", async (_, prepare, query, screen) => {
  prepare();
  // The whole list of calls is compared, so a second screen opened after the right one fails the
  // row too.
  expect(await startWith(query)).toEqual([screen]);
});

/**
 * The student is known, yet a device marked as failed leads to the sign-in and not to the
 * subjects.
 */
function failed(): void {
  returning({});
  platform.setBootstrapStatus("failed");
}

/**
 * The two rows differ only in the chosen group: with an empty one the start leads to the sign-in,
 * with "233758" to the subjects.
 */
function withoutGroups(chosen: string): void {
  returning({ groups: [] });
  platform.setPreference("chosenDbGroup", chosen);
  device.setOnline(false);
}

/**
 * Any text that isn't empty counts as waiting, since openFirstScreen looks only at whether there
 * is one. It empties the property before it loads the screen.
 */
function waiting(property: PropertyName): void {
  returning({});
  platform.setProperty(property, "{}");
}

/**
 * Leaves a download that began and didn't end, noted for the device and for the group. With a
 * network it is taken up again, without one the student gets the subjects, and a refused session
 * comes before both.
 */
function cutOff(isOnline: boolean, loginRequiredOnline = false): void {
  returning({ loginRequiredOnline });
  platform.setBootstrapStatus("started");
  saveRecord("group_bootstrap", "218151", { nid: "218151", bootstrapStatus: "started" });
  device.setOnline(isOnline);
}

test("a network that returns takes nobody away from what they have opened", async () => {
  // Only the interval functions are faked, so the watch on the network can be moved on by hand
  // while promises and other timers run as usual.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  cutOff(false);
  await startWith();
  device.setOnline(true);
  // The mark of a screen that the student may be taken away from. The plain View in the first row
  // lacks it.
  const beginning = Object.assign(new View(), { isBeginning: true });
  for (const [screen, opened] of [
    [new View(), "AllSubjects"],
    [beginning, "Bootstrap"],
  ] as const) {
    CONTROLLER.activeView = screen;
    vi.advanceTimersByTime(5000);
    // The order of the rows matters. After the plain view the last call is still the AllSubjects
    // of the start; the marked one then brings Bootstrap.
    expect(loadView.mock.lastCall).toEqual([opened]);
  }
  // Leaves neither the made-up view nor the faked clock to the tests that follow.
  CONTROLLER.activeView = undefined;
  vi.useRealTimers();
});

/**
 * The purchase counts for the student whose uid was noted with it. With "1002" the start passes it
 * over and opens the subjects.
 */
function paid(payer = "1001"): void {
  returning({});
  platform.setPreference("paymet_uid", payer);
  platform.setPreference("buynowsuccess", "true");
}

test("what a start opens keeps its progress indicator", async () => {
  returning({});
  const lecture = { course: "3121", category: "41212", video: "511212" };
  const notification = { c_type: "action", action_type: "video", action_data: lecture };
  platform.setPreference("pendingNotification", JSON.stringify(notification));
  await startWith();
  await expect.poll(() => loadView.mock.lastCall?.[0]).toBe("Resource");
  const calls = device.calls().map(({ name }) => name);
  // Cuts the log just before the last request to the portal. Of the calls for the progress
  // indicator up to there the last one counts: had the start taken the indicator away after
  // showing it, another name would stand at the end.
  const untilAsked = calls.slice(0, calls.lastIndexOf("makeHttpGetCall"));
  expect(untilAsked.filter((name) => name.endsWith("ProgressBar")).at(-1)).toBe("showProgressBar");
});

test("a setting that the app doesn't have is named in a warning", async () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  window.SETTINGS = { SSO_DOMAIN: "https://shop.example.org" };
  await startWith();
  expect(warn).not.toHaveBeenCalled();
  // Two letters are swapped on purpose. The right spelling above must pass in silence, while this
  // one has to be named.
  window.SETTINGS = { SSO_DOMIAN: "https://shop.example.org" };
  await startWith();
  expect(warn.mock.calls).toEqual([["config/settings.js: there is no setting SSO_DOMIAN"]]);
});

test("a picture that nobody waits for any more has to be attached again", async () => {
  await startWith();
  // Looks the function up on window by its name, which is where the start has published it.
  const call = (name: string, value: unknown) => Reflect.get(window, name)(value);
  call("resultcallback", "");
  expect(message(), "the student gave up").toBeUndefined();
  for (const name of ["resultcallback", "getserverImagePath", "onClickQRCPostImage"]) {
    call(name, "/pictures/sketch.png");
    expect(message()).toBe("The app had to start anew. Please attach the picture again.");
    // Closed in each round, or the next one would find the old message and pass without a new one.
    closeDialog();
  }
});

// An address that openWebAddress doesn't take opens nothing and brings the refusal instead.
test.each([
  ["https://example.com/lecture", 1, undefined],
  ["sms:57575", 0, "This code holds no web address."],
])("the scanned code %j", async (code, opened, text) => {
  await startWith();
  Reflect.get(window, "showQRContent")(code);
  expect([device.calls("openBrowser").length, message()]).toEqual([opened, text]);
});

test("our time stamp lets a social return in, once", async () => {
  // The stamp in the query has to equal the one kept here. The first return uses it up, so the
  // same address leads to the landing screen the second time.
  platform.setPreference("senttimestamp", "1700000000000");
  const query = "email=student@example.com&timestamp=1700000000000";
  expect(await startWith(query)).toEqual([["Signin"]]);
  loadView.mockClear();
  expect(await startWith(query)).toEqual([["SigninLanding"]]);
});

test("a session that the portal refuses ends with one notice at the sign-in of its kind", async () => {
  returning({});
  await startWith();
  loadView.mockClear();
  onAccessDenied();
  // Several requests may be refused one after the other. The second refusal adds neither a message
  // nor a screen.
  onAccessDenied();
  expect(device.calls("showMessage").map(({ values }) => values)).toEqual([["Please Signin to continue"]]);
  expect(loadView.mock.calls).toEqual([["Signin"]]);

  // Lifts the mark that the refusal has set, or the next one would be passed over as already dealt
  // with.
  updateSessionUser({ loginRequiredOnline: false });
  platform.setPreference("ssoLogin", "true");
  onAccessDenied();
  await expect.poll(() => openedPages().at(-1)).toContain("/user/login");

  updateSessionUser({ loginRequiredOnline: false });
  device.setOnline(false);
  // Without a network the refusal gives back a text instead of leading to a sign-in.
  expect(onAccessDenied()).toBe("Internet is required.");
});

test("the back key closes one thing at a time, then leaves the screen", async () => {
  await startWith();
  // Replaced so that the test can count the presses that get through to the screen.
  const onBack = vi.spyOn(CONTROLLER, "onBack").mockImplementation(() => {});
  // In the app this opens a dialog in the page, so the script goes on, which the browser's own
  // alert would not allow.
  window.alert("A message");
  const dialog = () => document.getElementById("alert_dialog");
  expect(dialog()).not.toBeNull();
  handleBackClick();
  expect(dialog()).toBeNull();
  expect(onBack).not.toHaveBeenCalled();
  handleBackClick();
  expect(onBack).toHaveBeenCalledOnce();

  // A bare element with this class is enough for the back key to be swallowed: the count below
  // stays at one, so a blocked student can't leave the screen beneath the notice.
  const notice = document.createElement("div");
  notice.className = "block_user_dialog";
  document.body.append(notice);
  handleBackClick();
  notice.remove();
  expect(onBack).toHaveBeenCalledOnce();
  onBack.mockRestore();
});
