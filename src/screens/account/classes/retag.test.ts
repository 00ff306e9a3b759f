/*
 * Walks through a change of class three times: cancelled, refused by the portal, and accepted. The
 * session's groups may change only in the last.
 */
import { expect, test } from "vitest";
import { showScreen } from "../../../../device/app";
import { device } from "../../../../device/test";
import { OBJECT_USER_GROUPS } from "../../../session/session";
import { openedPages } from "../../../shell/entry/roads.fixture";
import { isShown, sentTo, tap } from "../screens.fixture";

test("the class changes only once the student and the portal have agreed", async () => {
  await showScreen("retagClass");
  const before = OBJECT_USER_GROUPS;
  await tap("10th Class");
  await tap("Cancel");
  expect(sentTo("/api/retag")).toEqual([]);

  device.portal.force("/api/retag/usergroups", 401);
  await tap("10th Class");
  await tap("Ok");
  await isShown(/You are not allowed/);
  expect(OBJECT_USER_GROUPS).toEqual(before);
  await tap("Ok");

  device.portal.force("/api/retag/usergroups");
  // This class has several streams, so the stream list comes before the question, while "10th
  // Class" asks at once.
  await tap("12th Class");
  await tap("Board");
  await tap("Ok");
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);
  expect(OBJECT_USER_GROUPS).toEqual(["241904"]);
  expect(device.calls("uploadVideoViewHistory")).toHaveLength(2);
});
