/*
 * Takes sign-ins through `loginSuccess` on a simulated device and portal and checks what they
 * leave behind: session, products, group in use, built groups, messages and opened pages. The
 * local `signIn` passes the password check first, so that forced failures strike while the content
 * is being brought. Where a sign-in fails, no new session may be stored, and that of an earlier
 * student has to stay. The last tests take the report mails and `setUserData` on their own.
 */
import { html } from "lit-html";
import { expect, test, vi } from "vitest";
import { newAccount, product } from "../../../device/content/accounts";
import { message } from "../../../device/sight";
import { device, expectError } from "../../../device/test";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import type { Json, ReplyEnvelope } from "../../native";
import { OBJECT_USER_DATA, type UserRecord } from "../../session/session";
import { signinState } from "../../session/signinstate";
import { setUserData } from "../student/userdata";
import { loginOrRegisterErrorMail } from "./errormail";
import { loginSuccess } from "./login";
import { JEE, MEDICAL, nextBuild, openedPages, reports, stored } from "./roads.fixture";
import { noteWayIn } from "./wayin";

const { platform, portal } = device;

async function signIn(email: string) {
  const answer = CONTROLLER.getService("User").loginUser({ username: email, email, password: "student" });
  // Stops at a refused password, which would otherwise look like the failure that a test has
  // forced.
  expect(answer).toBe("true");
  return loginSuccess();
}

const groupInUse = () => platform.getPreference("chosenDbGroup");
const builtGroups = () => JSON.parse(platform.getPreference("bootstrappedDbGroups"));

test.each([
  ["one group", "online@example.com", [JEE]],
  ["several groups", "student@example.com", [MEDICAL, JEE]],
])("a student with %s comes from an empty device to the start page", async (_, email, groups) => {
  expect(await signIn(email)).toBe(true);
  expect(openedPages()).toEqual(["index.html?ftl=true"]);
  expect(platform.getBootstrapStatus()).toBe("completed");
  const session = stored("currentuser", "1") as UserRecord;
  expect(session).toMatchObject({ email, groups, loginRequiredOnline: false });
  // The session is kept twice, as the current one and under its uid, and both copies have to
  // agree.
  expect(stored("user", session.uid)).toEqual(session);
  expect(stored("userproducts", session.uid)).toMatchObject([{ groups }]);
  expect(builtGroups()).toEqual(groups);
  // With several groups the test leaves open which one is chosen, as long as it is one of the
  // student's.
  expect(groups).toContain(groupInUse());
});

test("a second student on the device gets a group of their own", async () => {
  await signIn("card@example.com");
  expect(groupInUse()).toBe(MEDICAL);
  await signIn("online@example.com");
  // MEDICAL was in use until now, but this student doesn't have it, so it must not carry over.
  expect(groupInUse()).toBe(JEE);
  expect(stored("currentuser", "1")).toMatchObject({ email: "online@example.com", groups: [JEE] });
  expect(stored("group", JEE)).toBeDefined();
  // The list belongs to the device, not to the session: JEE joins the MEDICAL of the first
  // student.
  expect(builtGroups()).toEqual([MEDICAL, JEE]);
});

const student = "student@example.com";

/**
 * The build itself reports success, so the failure shows only when the groups are looked for in
 * the database.
 */
function buildNothing() {
  nextBuild("success");
  expectError("The database holds no groups");
}

// The first column is also a word that the report's subject must contain. The second row forces
// nothing: an account without products yields no groups, and the install stops before any build.
test.each([
  ["products", student, () => portal.force("/api/getuserproducts", 500), "course you have subscribed"],
  ["groups", "noproducts@example.com", () => {}, "class and stream you selected"],
  ["Downloading", student, () => nextBuild("error"), "The storage is full Contact dorvik support team"],
  ["Processing", student, buildNothing, "Contact dorvik support team"],
])("a sign-in without %s ends with a message and a report", async (report, email, fail, text) => {
  fail();
  expect(await signIn(email)).toBe(false);
  expect(message()).toContain(text);
  expect(reports().map(({ subject }) => subject)).toEqual([
    expect.stringMatching(`^Login Error : .*${report}`),
  ]);
  // The student was in memory while the content was being brought, so a failure has to clear that
  // again.
  expect([OBJECT_USER_DATA, stored("currentuser", "1"), openedPages()]).toEqual([undefined, undefined, []]);
});

test("live classes come from the portal where the native side brings none", async () => {
  const live = product("504", "Dorvik Live Class XII", "course", [JEE]);
  portal.accounts.save(
    newAccount({ uid: "1010", email: "live@example.com", firstname: "Om", products: [live] }),
  );
  // This build succeeds without bringing JEE's content, so the four subjects below have to come
  // from the portal.
  nextBuild("success");
  expect(await signIn("live@example.com")).toBe(true);
  expect(stored("currentuser", "1")).toMatchObject({ groups: [JEE] });
  expect(JSON.parse(platform.getRelatedObjects("group", JEE, "subject")).subject).toHaveLength(4);

  // JEE is on the device by now, yet a failing list of subjects still has to end the sign-in with
  // false.
  portal.force("/api/getallsubjects", 500);
  expectError("did not come");
  expect(await loginSuccess({ group: JEE })).toBe(false);
});

// A lost network is one that the platform reports as missing. A weak one still counts as there,
// but the first GET returns an empty string. The student reads the same message for both.
test.each([
  ["lost", () => device.setOnline(false)],
  ["weak", () => vi.spyOn(platform, "makeHttpGetCall").mockReturnValueOnce("" as Json<ReplyEnvelope>)],
])("a %s network is no reason to forget a student", async (_, fail) => {
  const { uid } = device.signIn();
  // Comes before `fail`, since the password check needs the portal too.
  CONTROLLER.getService("User").loginUser({ username: student, email: student, password: "student" });
  fail();
  expect(await loginSuccess()).toBe(false);
  expect(message()).toBe("Internet is required.");
  expect(stored("currentuser", "1")).toMatchObject({ uid });
});

test("a sign-in that fails costs the last student of the device nothing", async () => {
  const { uid } = device.signIn();
  platform.setPreference("socialLogin", "true");
  portal.force("/api/getuserproducts", 500);
  // No site is named, unlike at the social sign-in that the preference stands for. The failed
  // attempt must not overwrite that preference.
  noteWayIn();
  expect(await signIn("online@example.com")).toBe(false);
  // Memory and store part here: the new student is gone from memory, while the stored session is
  // still the last one's.
  expect([OBJECT_USER_DATA, stored("currentuser", "1")]).toMatchObject([undefined, { uid }]);
  expect(platform.getPreference("socialLogin")).toBe("true");
});

test("a report holds texts of others as text", () => {
  // Without an email the username fills both lines. Its tag is plain text and arrives escaped,
  // while the template's button tag disappears and leaves its word.
  const applicant = { username: "<img src=x>", phone: "9111111111" };
  loginOrRegisterErrorMail("Registration", html`Call <button>support</button> & wait`, applicant);
  expect(reports()[0]?.body).toBe(
    "Username : &lt;img src=x&gt;,<br> Email : &lt;img src=x&gt;,<br> Mobile :9111111111,<br>  Error :Call support &amp; wait",
  );
});

test("who can't be read from the portal is not signed in", () => {
  portal.force("/api/getuserinfo", 500);
  // The entries are evaluated in order, so the second one reads the session after the call.
  expect([setUserData(student), OBJECT_USER_DATA]).toEqual([false, undefined]);
  // Without a status the forced reply is lifted, and the same call succeeds.
  portal.force("/api/getuserinfo");
  expect(setUserData(student)).toBe(true);
  expect(OBJECT_USER_DATA).toMatchObject({ uid: "1001", email: student, loginRequiredOnline: false });
});

test("a report on a session without a name tells what was typed, to those who look after such accounts", async () => {
  // Nobody is signed in, so the typed data fill the name and email, and the lines for uid, mobile
  // and purchases drop out.
  signinState.OBJECT_USER_ENTERED_DATA = { username: "20260001", email: student };
  loginOrRegisterErrorMail("Login Error", "No groups");
  const body = `Username : 20260001,<br> Email : ${student},<br>  Error :No groups`;
  await expect.poll(reports).toMatchObject([{ to: settings.UNDEFINED_USERNAME_SENDMAILTO, body }]);
});
