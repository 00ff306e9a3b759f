import { beforeEach, expect, test, vi } from "vitest";
import { device } from "../../../device/test";
import * as messages from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import type { PreferenceName } from "../../native";
import { OBJECT_USER_DATA, OBJECT_USER_ID, setSessionUser, type UserRecord } from "../../session/session";
import { signinState } from "../../session/signinstate";
import { SettingsService } from "./settings";
import { MobileUserService } from "./user";

const user = new MobileUserService();
const settingsService = new SettingsService();

const email = "student@example.com";
const registration = { username: "Nila", email: "nila@example.com", phone: "9111111111", password: "secret" };

beforeEach(() => setSessionUser(undefined));

/** The results that carry the status beside the text. */
const told = ({ offline, ...texts }: Record<string, unknown>) => ({
  ...Object.fromEntries(
    Object.entries(texts).map(([status, data]) => [status, { status: Number(status), data }]),
  ),
  offline,
});

const answers: [name: string, path: string, call: () => unknown, results: Record<string, unknown>][] = [
  [
    "loginUser",
    "/api/login/user",
    () => user.loginUser({ username: email, password: "student" }),
    {
      401: messages.LOGIN_FAILURE,
      403: messages.USER_BLOCKED,
      404: messages.USER_NOT_REGISTERED,
      500: messages.USER_LOGIN_FAILURE,
      offline: messages.INTERNET_ERROR,
    },
  ],
  [
    "loginRedirect",
    "/api/login/redirect",
    () => user.loginRedirect(email),
    { 200: true, 403: 403, 404: false, offline: messages.INTERNET_ERROR },
  ],
  [
    "logout",
    "/api/logout",
    () => user.logout(),
    { 200: "true", 500: messages.LOGOUT_FAILURE, offline: messages.LOGOUT_FAILURE },
  ],
  [
    "doesUserExist",
    "/api/isuserexist",
    () => user.doesUserExist({ username: email, phone: "" }),
    { 500: messages.USER_EXIST_CHECK_ERROR, offline: undefined },
  ],
  [
    "createUser",
    "/api/createuser",
    () => user.createUser(registration),
    {
      200: "true",
      201: "true",
      205: messages.USER_ALREADY_REGISTERED,
      405: messages.MOBILE_NO_ALREADY_EXIST_ERROR_MESSAGE,
      409: messages.USER_ALREADY_REGISTERED,
      500: messages.USER_CREATION_FAILURE,
      offline: messages.INTERNET_ERROR,
    },
  ],
  [
    "retagUser",
    "/api/retag/usergroups",
    () => user.retagUser({ uid: "1001", username: email, email, groups: "" }),
    {
      200: "true",
      201: "true",
      401: messages.CHANGE_CLASS_SUBSCRIPTION_ERROR,
      500: messages.OPERATION_ERROR,
      offline: messages.INTERNET_ERROR,
    },
  ],
  [
    "setUserAttributes",
    "/api/setuser/attributes",
    () => user.setUserAttributes({ uid: "1001", mail: email, field_mobile: "" }),
    {
      200: true,
      205: messages.USER_ALREADY_EXIST,
      401: messages.USER_NOT_REGISTERED,
      403: messages.USER_BLOCKED,
      500: messages.ERROR_MESSAGE,
      offline: messages.INTERNET_ERROR,
    },
  ],
  [
    "generateOtp",
    "/api/generate/otp",
    () => user.generateOtp({ email }),
    told({
      401: messages.USER_HAS_BLOCKED_MESSAGE,
      403: messages.USER_HAS_MORE_THEN_ONE_EMAIL_ID_MESSAGE,
      404: messages.EMAIL_ID_DOES_NOT_EXIST_MESSAGE,
      405: messages.MOBILE_NO_NOT_VERIFIED_MESSAGE,
      406: messages.MOBILE_NO_ALREADY_EXIST,
      409: messages.MOBILE_NO_ASSOCIATED_WITH_MULTIPLE_ACC_MESSAGE,
      411: messages.INVALID_MOBILE_NUMBER_MESSAGE,
      500: messages.ERROR_MESSAGE,
      offline: messages.INTERNET_ERROR,
    }),
  ],
  [
    "validateOtp",
    "/api/validate/otp",
    () => user.validateOtp({ email, mobile_no: "9000000001", otp: "123456" }),
    told({
      200: undefined,
      401: messages.OTP_DOES_NOT_MATCH_MESSAGE,
      403: messages.OTP_EXPIRED_MESSAGE,
      406: messages.MOBILE_NO_ALREADY_EXIST,
      409: messages.MOBILE_NO_ASSOCIATED_WITH_MULTIPLE_ACC_MESSAGE,
      500: messages.ERROR_MESSAGE,
      offline: messages.INTERNET_ERROR,
    }),
  ],
  [
    "forgotPassword",
    "/api/forgot/password",
    () => user.forgotPassword({ email }),
    told({
      200: undefined,
      401: messages.USER_HAS_BLOCKED_MESSAGE,
      404: messages.USER_NOT_REGISTERED,
      500: messages.ERROR_MESSAGE,
      offline: messages.INTERNET_ERROR,
    }),
  ],
  [
    "getUserInfo",
    "/api/getuserinfo",
    () => user.getUserInfo("", email),
    { 404: messages.GET_USER_INFO_FAILURE, offline: messages.INTERNET_ERROR },
  ],
  [
    "downloadUserProducts",
    "/api/getuserproducts",
    () => user.downloadUserProducts(),
    {
      200: "",
      401: "subscription error",
      403: "access forbidden",
      500: "error",
      offline: undefined,
    },
  ],
  [
    "getGroupsForUser",
    "/api/getgroupsforuser",
    () => user.getGroupsForUser("1001"),
    { 500: messages.GET_USER_GROUPS_FAILURE, offline: messages.INTERNET_ERROR },
  ],
  [
    "sendMail",
    "/api/send/custom/mail",
    () => user.sendMail("errors@example.com", "Subject", "Body"),
    {
      200: true,
      403: "Not Authorized to access callback.",
      500: messages.INTERNET_ERROR,
      offline: messages.INTERNET_ERROR,
    },
  ],
  ["getOffers", "/api/get/promo", () => user.getOffers(), { 500: false, offline: messages.INTERNET_ERROR }],
  [
    "getBlockUserDetails",
    new URL(settings.BLOCK_USER_JSON_URL).pathname,
    () => user.getBlockUserDetails(),
    { 401: 401, 403: 403, 500: messages.ERROR_MESSAGE, offline: messages.ERROR_MESSAGE },
  ],
];

test.each(answers)("%s has an answer for each status of the portal", async (_name, path, call, results) => {
  for (const [status, result] of Object.entries(results)) {
    device.setOnline(status !== "offline");
    device.portal.force(path, Number(status));
    expect([status, await call()]).toEqual([status, result]);
  }
});

test.each<[data: string, answer: unknown]>([
  ['[{"status":true,"status_code":409}]', 409],
  ['[{"status":"1","status_code":"405"}]', 405],
  ['[{"status":true}]', "true"],
  ['[{"status":false}]', "false"],
  ['[{"status":"0"}]', "false"],
  ["[]", "false"],
  ...["", "null", '""', "{}", "[{}]", "[null]", '[{"status":""}]', '[{"status":"busy"}]', "<html>"].map(
    (data): [string, unknown] => [data, messages.USER_EXIST_CHECK_ERROR],
  ),
])("whether there is an account: %s means %s", (data, answer) => {
  const reply = vi.spyOn(device.portal, "answer").mockReturnValue({ status: 200, data });
  expect(user.doesUserExist({ username: email })).toBe(answer);
  reply.mockRestore();
});

test("a password is kept only as its digest, against which the device checks it", () => {
  const digest = device.platform.getMD5String(registration.password);
  expect(user.createUser(registration)).toBe("true");
  const stored = settingsService.getLastLoggedinUser() as UserRecord;
  expect(stored).toMatchObject({ email: registration.email, password: digest });
  expect(JSON.stringify(stored)).not.toContain(registration.password);

  expect(user.loginUser({ username: registration.email, password: registration.password })).toBe("true");
  expect(OBJECT_USER_DATA).toMatchObject({ uid: stored.uid, password: digest, isloggedin: true });
  expect(user.loginUser({ username: registration.email, password: digest, hash: true })).toBe("true");
  expect(OBJECT_USER_DATA).toMatchObject({ password: digest });

  device.setOnline(false);
  setSessionUser(undefined);
  const signedOut = { ...stored, loginRequiredOffline: true };
  expect(user.loginUserOffline(digest, signedOut)).toBe(messages.LOGIN_FAILURE);
  expect(OBJECT_USER_ID).toBe("");
  expect(user.loginUserOffline(registration.password, signedOut)).toBe("true");
  expect(OBJECT_USER_ID).toBe(stored.uid);
  expect(settingsService.getLastLoggedinUser()).toMatchObject({ loginRequiredOffline: false });
});

test("a sign-in is stored only where no content database is to come", () => {
  const login = () => user.loginUser({ username: email, password: "student" });
  login();
  expect(settingsService.getLastLoggedinUser()).toBeUndefined();
  vi.stubGlobal("SETTINGS", { DOWNLOAD_DATABASE: false });
  login();
  expect(settingsService.getLastLoggedinUser()).toMatchObject({ email });
  vi.unstubAllGlobals();
});

test("a change of class takes over the groups that the portal gives", () => {
  const { uid } = device.signIn();
  const groups = "Class XI Premium JEE(Main)";
  expect(user.retagUser({ uid, username: email, email, groups })).toBe("true");
  expect(settingsService.getLastLoggedinUser()).toMatchObject({ uid, groups: ["218152"] });
});

test.each([
  ['["success"]', "true"],
  ["<html>Sign in to this network", messages.OPERATION_ERROR],
])("a change of class that is answered with %s leaves the stored groups", (data, result) => {
  const { uid } = device.signIn();
  const before = settingsService.getLastLoggedinUser();
  vi.spyOn(device.platform, "makeHttpPostCall").mockReturnValueOnce(JSON.stringify({ status: 200, data }));
  expect(user.retagUser({ uid, username: email, email, groups: "Class XI" })).toBe(result);
  expect(settingsService.getLastLoggedinUser()).toEqual(before);
});

test("an account's name or number may be taken", () => {
  const exists = (username: string, phone: string) => user.doesUserExist({ username, phone });
  expect([exists(email, ""), exists("new@example.com", "9000000001"), exists("new@example.com", "")]).toEqual(
    [409, 405, "false"],
  );
});

test.each([
  ["[]", "false"],
  ['[{"status":false}]', "false"],
  ['[{"status":true}]', "true"],
  ["", messages.USER_EXIST_CHECK_ERROR],
  ["[{}]", messages.USER_EXIST_CHECK_ERROR],
  ["<html>Sign in to this network", messages.USER_EXIST_CHECK_ERROR],
])("whether an account exists: %j means %j", (data, answer) => {
  vi.spyOn(device.platform, "makeHttpPostCall").mockReturnValueOnce(JSON.stringify({ status: 200, data }));
  expect(user.doesUserExist({ username: email })).toBe(answer);
});

test("products are kept once the content is on the device, and come back as a list", () => {
  user.loginUser({ username: email, password: "student" });
  const products = user.downloadUserProducts();
  expect(products).toMatchObject([{ title: "Medical and Engineering, Class XII" }]);
  expect(settingsService.getUserProducts(OBJECT_USER_ID)).toBeUndefined();
  signinState.DATABASE_DOWNLOADED = true;
  user.downloadUserProducts();
  signinState.DATABASE_DOWNLOADED = false;
  expect(settingsService.getUserProducts(OBJECT_USER_ID)).toEqual(products);
  device.store.saveObject("userproducts", "7", "content", JSON.stringify({ nid: "501" }));
  expect(settingsService.getUserProducts("7")).toMatchObject([{ nid: "501" }]);
});

test("batches are the active groups without a group below them", () => {
  const groups = [
    { nid: "1", title: "Content", type: "content" },
    { nid: "2", title: "Branch", type: "user", status: "1" },
    { nid: "3", title: "Batch", type: "user", status: "1", parent: "2" },
    { nid: "4", title: "Last year", type: "user", status: "0", parent: "3" },
  ];
  for (const group of groups) device.store.saveObject("group", group.nid, "content", JSON.stringify(group));
  setSessionUser({ uid: "1", username: "", email: "", groups: ["4", "3", "2", "1", "5"] });
  expect(user.getUserGroupsData()).toEqual({ batches: [groups[2]] });
  expect(CONTROLLER.getVariable("contentGroups")).toEqual([groups[0]]);
});

test("what is asked in the background comes later, a new sign-in as soon as there is a network", async () => {
  const callback = vi.fn();
  await user.getUserInfo("", email, callback);
  expect(callback).toHaveBeenCalledWith([expect.objectContaining({ uid: "1001", name: email })]);

  vi.useFakeTimers();
  device.setOnline(false);
  expect(user.getUserInfo("", email, callback)).toBe(messages.INTERNET_ERROR);
  const renewed = vi.fn();
  user.loginUserAsync(email).then(renewed);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(renewed).not.toHaveBeenCalled();
  device.setOnline(true);
  await vi.advanceTimersByTimeAsync(6000);
  expect(renewed).toHaveBeenCalledWith(true);
  vi.useRealTimers();
});

const session = (changes: Partial<UserRecord> = {}) =>
  setSessionUser({ uid: "1001", username: "asha", email, groups: [], ...changes });
const queries = (path: string) =>
  device
    .calls()
    .map(({ values: [address] }) => String(address))
    .filter((address) => address.includes(path))
    .map((address) => Object.fromEntries(new URL(address).searchParams));

test("whoever signs in after another student on the same phone goes by their own name alone", () => {
  session({ loginRequiredOnline: true });
  const names = [email, "asha", "online@example.com"];
  for (const name of names) {
    user.loginRedirect(name);
    user.generateOtp({ email: name });
    user.validateOtp({ email: name, mobile_no: "", otp: "" });
    user.forgotPassword({ email: name });
  }
  for (const path of ["login/redirect", "generate/otp", "validate/otp", "forgot/password"]) {
    expect([path, ...queries(path).map(({ uid }) => uid)]).toEqual([path, "1001", "1001", ""]);
  }
});

test.each([
  ["a signed-in student", {}, [{ uid: "1001" }]],
  [
    "one of single sign-on",
    { samlLogin: "true", emailid: "a@site.example" },
    [{ uid: "1001", email: "a@site.example" }],
  ],
  ["one who is shut out", { loginRequiredOnline: true }, []],
])(
  "a refusal renews the session of %s",
  (_, { loginRequiredOnline, ...preferences }: Record<string, unknown>, renewals) => {
    session({ loginRequiredOnline: Boolean(loginRequiredOnline) });
    for (const [key, value] of Object.entries(preferences))
      device.platform.setPreference(key as PreferenceName, String(value));
    device.portal.endSession();
    user.setUserAttributes({ uid: "1001", mail: email, field_mobile: "" });
    user.getOffers();
    expect(queries("login/redirect")).toMatchObject(renewals);
  },
);
