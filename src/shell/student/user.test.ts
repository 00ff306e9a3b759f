/*
 * Checks what the screens show of the signed-in student: name, expiry of the courses and share of
 * hours watched, and the rules for addresses and mobile numbers. Each test starts with the same
 * student in the session, and those on products store records under that student's uid, "7".
 */
import { beforeAll, beforeEach, expect, test } from "vitest";
import { device } from "../../../device/test";
import { SERVICECONFIG } from "../../configurations/app/services";
import { CONTROLLER } from "../../core/controller";
import { saveRecord } from "../../core/objectstore";
import { validateEmail, validateMobNumber } from "../../core/validation";
import { stringify } from "../../native";
import { setSessionUser } from "../../session/session";
import { setUserProductType } from "./product";
import { getProductExpiry, getUserFullName, getWatchedHours } from "./user";

const anita = { uid: "7", username: "anita", email: "", groups: ["1"] };

beforeAll(() => {
  // The configuration goes in before the services are loaded; the returned promise makes the tests
  // wait for them.
  CONTROLLER.loadConfig(SERVICECONFIG, {});
  return CONTROLLER.loadServices("Settings");
});

beforeEach(() => setSessionUser(anita));

test.each([
  [{ firstname: "Anita", lastname: "Rao" }, "Anita Rao"],
  [{ firstname: "Anita" }, "Anita"],
  [{ lastname: "Rao" }, ""],
])("%j is called %s", (names, full) => {
  // The name hangs on the first name: a last name alone gives "".
  setSessionUser({ ...anita, ...names });
  expect(getUserFullName()).toBe(full);
});

test("a student's time ends with the last course, whatever the test series say", async () => {
  expect(getProductExpiry()).toBe("");
  // What has been read holds until now.
  await Promise.resolve();
  // Record 4 ends last but is a test collection, so it is passed over. Record 2 has no expiry and
  // sorts lowest, which leaves 2027-03-31, cut to its first ten characters.
  saveRecord("userproducts", "7", [
    { nid: "1", type: "course", groups: ["1"], title: "", expiry: "2027-03-31 00:00:00" },
    { nid: "2", type: "full_course", groups: ["1"], title: "" },
    { nid: "3", type: "course", groups: ["1"], title: "", expiry: "2026-12-31 00:00:00" },
    { nid: "4", type: "test_collection", groups: ["1"], title: "", expiry: "2028-01-01 00:00:00" },
  ]);
  expect(getProductExpiry()).toBe("2027-03-31");
});

// 4.46 of 10 hours is 44.6%, rounded to 45%; 12 of 10 would be 120% and is capped. Without a limit
// there is no share to show.
test.each([
  ["", 5, ""],
  ["10", 4.46, "45%"],
  ["10", 12, "100%"],
])("of %s hours %d watched are %s", (allowed, hours, share) => {
  saveRecord("userproducts", "7", [
    { nid: "5", type: "course", groups: ["1"], title: "", watch_hours: allowed },
  ]);
  // Copies the limit from the stored product into CONTENT_WATCH_HOURS, which getWatchedHours
  // reads.
  setUserProductType();
  // The duration is in seconds, as getWatchedHours divides the total by 3600.
  const entry = { uid: "7", resourceid: "1", session: "1", duration: hours * 3600, endtime: "1" };
  device.platform.addOrUpdateVideoViewHistory(stringify(entry as never));
  expect(getWatchedHours()).toBe(share);
});

test.each([
  ["anita.rao@example.com", true],
  ["a_b-c@mail.example.co", true],
  ["anita+school@example.academy", true],
  ["anita@[10.0.0.1]", true],
  ["anita@example", false],
  ["anita rao@example.com", false],
  ["@example.com", false],
])("%s is an address: %s", (text, isValid) => {
  expect(validateEmail(text)).toBe(isValid);
});

// The last two are also ten characters long, so counting characters would not be enough.
test.each([
  ["9876543210", true],
  ["987654321", false],
  ["-987654321", false],
  ["98765.4321", false],
])("%s is a mobile number: %s", (text, isValid) => {
  expect(validateMobNumber(text)).toBe(isValid);
});
