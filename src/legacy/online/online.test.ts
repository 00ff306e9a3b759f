/*
 * Tests the online services against a simulated device and portal. Each test starts the app, sets
 * up a reply, a setting or the state of the network, and then looks at what came back or what the
 * store holds.
 */
import { expect, test } from "vitest";
import { isOpen, startApp } from "../../../device/generic/app";
import { GROUP, SUBJECT } from "../../../device/screens/places";
import { device } from "../../../device/test";
import { INTERNET_ERROR } from "../../generic/config/messages";
import { CONTROLLER } from "../../generic/controller";
import { change, stored } from "../../generic/screens.fixture";
import { MobileCourseService, OnlineCategoryService, OnlineGroupService } from "./online";

test("a group's title arrives whole, and a refusal comes back as the envelope", async () => {
  await startApp();
  new OnlineCategoryService().getCategoriesForGroup("XI & XII #2");
  const address = new URL(String(device.calls("makeHttpGetCall").at(-1)?.values[0]));
  // Unless encoded, the & would end the parameter and the # the whole query, leaving little more
  // than "XI".
  expect(address.searchParams.get("groups")).toBe("XI & XII #2");
  device.portal.force("/api/getallgroups", 403);
  // Compared as text, because getAllGroups doesn't parse the reply.
  expect(new OnlineGroupService().getAllGroups()).toBe('{"status":403,"data":""}');
});

test("chapters come from the store on a device, and are samples elsewhere", async () => {
  await startApp();
  // A function, so that the second look reads the chapters again under the changed setting.
  const titles = () =>
    new MobileCourseService().getCoursesForCategory(SUBJECT, GROUP).chapter.map((c) => c.title);
  expect(titles()).toContain("Electric Charges and Fields");
  window.SETTINGS = { EXEC_MODE: "web" };
  expect(titles()).not.toContain("Electric Charges and Fields");
  expect(titles()).toHaveLength(9);
});

test("a group's subjects are fetched again; a failure leaves them and marks the group", async () => {
  await startApp();
  await CONTROLLER.loadServices("Category");
  const fetchSubjects = () => CONTROLLER.getService("Category").getAllCategoriesOnline(GROUP);
  // The planted title shows that the fetch really writes: "Physics" can only have come with the
  // reply.
  change("subject", SUBJECT, { title: "Old" });
  await fetchSubjects();
  expect(stored("subject", SUBJECT).title).toBe("Physics");

  device.portal.force("/api/getallsubjects", 500);
  await fetchSubjects();
  // The failed fetch must not empty or spoil what the first one stored.
  expect(stored("subject", SUBJECT).title).toBe("Physics");
  expect(stored("group_bootstrap", GROUP).bootstrapStatus).toBe("failed");
});

test("a refused learner signs in again, but only with a network", async () => {
  await startApp();
  await CONTROLLER.loadServices("User");
  const user = CONTROLLER.getService("User");
  device.setOnline(false);
  // The elements are evaluated in order, so the store is read after the attempt. The comparison
  // with true lets a missing flag count as false.
  expect([user.loginOnline(), stored("currentuser", "1").loginRequiredOnline === true]).toEqual([
    INTERNET_ERROR,
    false,
  ]);
  device.setOnline(true);
  // Online the call returns false instead of a message, and the stored flag is what asks for the
  // new sign-in.
  expect([user.loginOnline(), stored("currentuser", "1").loginRequiredOnline]).toEqual([false, true]);
  await isOpen("Signin");
});
