/*
 * Takes students from the finished survey to the start page, and through a change of class, on a
 * simulated device and portal. What earlier forms leave behind is set before each test in
 * CONTROLLER variables and signinState; onSurveyCompleted turns it into an account, a sign-in and
 * installed content. The tests then read the requests sent, the data stored and the pages loaded.
 * Some cut the way short at one step and check that another try still succeeds.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { message } from "../../../device/sight";
import { device } from "../../../device/test";
import { CONTROLLER } from "../../core/controller";
import { type Json, type ReplyEnvelope, stringify } from "../../native";
import { OBJECT_USER_DATA, restoreSessionUser } from "../../session/session";
import { signinState } from "../../session/signinstate";
import { changeClass } from "./changeclass";
import { onSurveyCompleted } from "./registration";
import { JEE, MEDICAL, nextBuild, openedPages, stored } from "./roads.fixture";

const XI_JEE = "218152";
const { platform, portal } = device;
/**
 * The lead leaves by fetch and not by the native calls. A new Response is made for every call
 * because its body can be read only once.
 */
const sendLead = vi.spyOn(window, "fetch").mockImplementation(async () => new Response('{"saved":true}'));

/**
 * Compares the path alone, so host and query don't matter, and undoes the URI encoding of the body
 * before parsing it.
 */
const posted = (path: string) =>
  device
    .calls("makeHttpPostCall")
    .filter(({ values: [url] }) => new URL(String(url)).pathname === path)
    .map(({ values: [, body] }) => JSON.parse(decodeURIComponent(String(body))));

beforeEach(() => {
  const student = {
    username: "Nila Rao",
    email: "nila@example.com",
    phone: "9111111111",
    password: "secret",
  };
  CONTROLLER.setVariable("userJson", stringify({ ...student, mobile_verified: "true" }));
  CONTROLLER.setVariable("userclass", "12th Class");
  CONTROLLER.setVariable("userstream", "JEE(Main)");
  // Two names in one string, parted by a comma. The tests expect them in this order as [JEE,
  // XI_JEE].
  CONTROLLER.setVariable(
    "usergroups",
    "Class XII & Class XII Pass Premium JEE(Main),Class XI Premium JEE(Main)",
  );
  CONTROLLER.setVariable("survey_answer", ["1"]);
  CONTROLLER.setVariable("user_preference", "1");
  // The test with a roll number sets this to "true", which leads away from registration.
  CONTROLLER.setVariable("dorvikstudent", undefined);
  CONTROLLER.origin = { from: "SigninCompleteProfile" };
  signinState.USER_OTP = "123456";
});

test("a registration leads from the survey into the app", async () => {
  platform.setPreference("loginsource", "google");
  await onSurveyCompleted();
  expect(openedPages()).toEqual(["index.html?ftl=true"]);

  expect(posted("/api/createuser")).toEqual([
    expect.objectContaining({
      email: "nila@example.com",
      class: "12th Class",
      survey: ["1"],
      user_preference: "1",
      utm_source: "dorvikapp",
      login_source: "google",
    }),
  ]);
  expect(stored("currentuser", "1")).toMatchObject({ email: "nila@example.com", groups: [JEE, XI_JEE] });
  expect(stored("group", XI_JEE)).toBeDefined();
  expect(platform.getPreference("first_time_register")).toBe("true");
  const flags = (["registration", "showCoachMark", "userRegistration"] as const).map(platform.getProperty);
  expect(flags).toEqual(["completed", "true", "true"]);
  expect(JSON.parse(platform.getAllCronJobs())).toHaveLength(2);

  const lead = JSON.parse(String(sendLead.mock.lastCall?.[1]?.body));
  expect(lead).toMatchObject({
    FirstName: "Nila",
    LastName: "Rao",
    Mobile: 9111111111,
    SKUID: 500,
    otp: "123456",
  });
  // The portal is told of the lead together with the reply that fetch gave, but the access token
  // must not be passed on to it.
  const { AccessToken: _, ...withoutToken } = lead;
  expect(posted("/api/custom/savelead")).toEqual([{ input: withoutToken, output: { saved: true } }]);
});

// The rows fail one step later each time, and the flag shows how far the way led: from the third
// row on an account exists.
test.each([
  ["the network", () => device.setOnline(false), "Internet is required.", ""],
  ["an account", () => portal.force("/api/createuser", 500), "problem in creating user", ""],
  ["a sign-in", () => portal.force("/api/login/user", 500), "problem while logging in", "true"],
  ["products", () => portal.force("/api/getuserproducts", 500), "course you have subscribed", "true"],
  ["content", () => nextBuild("error"), "The storage is full", "true"],
])("a registration without %s can be tried again", async (_, fail, text, isRegistered) => {
  fail();
  await onSurveyCompleted();
  expect(message()).toContain(text);
  expect(platform.getPreference("first_time_register")).toBe(isRegistered);
  expect([openedPages(), posted("/api/custom/savelead")]).toEqual([[], []]);

  device.setOnline(true);
  for (const path of ["/api/createuser", "/api/login/user", "/api/getuserproducts"]) portal.force(path);
  // The second try runs on what beforeEach has set, so a failure mustn't use up the student's data
  // or the answers.
  await onSurveyCompleted();
  expect(openedPages()).toEqual(["index.html?ftl=true"]);
  expect(platform.getPreference("socialLogin"), "the way back in").toBe("true");
});

test("a newcomer whose app ends before they are signed in comes back by the network that knows them", async () => {
  vi.spyOn(CONTROLLER.getService("User"), "loginUser").mockImplementationOnce(() => {
    throw new Error("The app ends here");
  });
  // The app ends in the middle of the sign-in, so the preference has to be written before
  // loginUser is called.
  await expect(onSurveyCompleted()).rejects.toThrow();
  expect(platform.getPreference("socialLogin")).toBe("true");
});

test("a newcomer of the sign-on site stays with the survey where the portal doesn't answer", async () => {
  const opened = vi.spyOn(CONTROLLER, "loadView").mockImplementation(() => {});
  const newcomer = { username: "Isha", email: "isha@example.com", phone: "9111111112", password: "secret" };
  CONTROLLER.setVariable("userJson", stringify({ ...newcomer, sso_username: "isha" }));
  const noAnswer = "" as Json<ReplyEnvelope>;
  // The first try loses a POST request, the second a GET request, the third nothing. Neither loss
  // may load a view, as that would take the student away from the survey.
  vi.spyOn(platform, "makeHttpPostCall").mockReturnValueOnce(noAnswer);
  await onSurveyCompleted();
  expect(message()).toBe("Internet is required.");
  vi.spyOn(platform, "makeHttpGetCall").mockReturnValueOnce(noAnswer);
  await onSurveyCompleted();
  expect(message()).toBe("Internet is required.");
  expect([opened.mock.calls, openedPages()]).toEqual([[], []]);
  await onSurveyCompleted();
  expect(openedPages()).toEqual(["index.html?ftl=true"]);
  expect(platform.getPreference("ssoLogin"), "the way back in").toBe("true");
  opened.mockRestore();
});

test("a registration whose content the page fetches leaves it to that to go on", async () => {
  signinState.NETWORK_BOOTSTRAP = true;
  const opened = vi.spyOn(CONTROLLER, "loadView").mockImplementation(() => {});
  await onSurveyCompleted();
  // With NETWORK_BOOTSTRAP set the Bootstrap view goes on from here, so the start page mustn't be
  // loaded yet.
  expect([opened.mock.calls, openedPages()]).toEqual([[["Bootstrap"]], []]);
  expect(platform.getProperty("userRegistration")).toBe("true");
  opened.mockRestore();
});

test("a change of class brings its content, and tours that were seen stay seen", async () => {
  device.signIn();
  restoreSessionUser();
  platform.setProperty("courseSeen", "true");
  platform.setPreference("socialLogin", "true");
  portal.force("/api/retag/usergroups", 401);
  await changeClass();
  expect(message()).toContain("You are not allowed");
  // The portal has refused, so the groups on the device must stay as they were. Changed before the
  // answer, they would no longer match the portal's.
  expect(stored("currentuser", "1")).toMatchObject({ groups: [MEDICAL, JEE] });

  portal.force("/api/retag/usergroups");
  await changeClass();
  expect(openedPages()).toEqual(["index.html?ftl=true"]);
  expect(stored("currentuser", "1")).toMatchObject({ stream: "JEE(Main)", groups: [JEE, XI_JEE] });
  // The old class goes with its content, while the tour flag outlives the change.
  expect([platform.getProperty("courseSeen"), stored("group", MEDICAL)]).toEqual(["true", undefined]);
  expect(platform.getPreference("socialLogin"), "the way back in").toBe("true");
});

test("a student with a roll number changes class after the survey", async () => {
  const typed = { username: "card@example.com", email: "card@example.com", password: "student" };
  CONTROLLER.setVariable("dorvikstudent", "true");
  CONTROLLER.setVariable("userdatainfo", stringify(typed));
  // The same call leads elsewhere here: with dorvikstudent set, the class of the existing account
  // is changed and no account is created.
  await onSurveyCompleted();
  expect(OBJECT_USER_DATA).toMatchObject({ email: "card@example.com", groups: [JEE, XI_JEE] });
  expect([openedPages(), posted("/api/createuser")]).toEqual([["index.html?ftl=true"], []]);
});
