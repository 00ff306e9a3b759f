/*
 * Runs the forum service against a simulated portal and device. Each test starts the app anew,
 * forces a status or cuts the network, then compares what the service returns and which addresses
 * were called.
 */
import { beforeEach, expect, test } from "vitest";
import { startApp } from "../../../device/app";
import { PORTAL } from "../../../device/portal/origin";
import { device } from "../../../device/test";
import { ERROR_MESSAGE, INTERNET_ERROR } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { commentJson } from "./postrecord";

const service = () => CONTROLLER.getService("AskanExpert");
const sent = (path: string) =>
  device
    .calls("makeHttpPostCall")
    .map(({ values }) => String(values[0]).replace(PORTAL, ""))
    .filter((address) => address.startsWith(path));

const readPage = () => service().getForumTopics({ limit: "6" }, 9);
const comment = () => service().addComment(commentJson("9001", "Yes"));

beforeEach(async () => {
  await startApp();
  await CONTROLLER.loadServices("AskanExpert");
});

// The columns are the forced status, the result of reading a page and that of posting a comment.
// The limit's statuses, such as 205, keep their number only for the post; 403 keeps it in both.
test.each([
  [undefined, { forumquestions: [] }, "true"],
  [205, ERROR_MESSAGE, 205],
  [400, ERROR_MESSAGE, 400],
  [401, ERROR_MESSAGE, 401],
  [403, 403, 403],
  [500, ERROR_MESSAGE, ERROR_MESSAGE],
])("status %s of a read and of a post", (status, read, posted) => {
  device.portal.force("/api/getforumtopics", status);
  device.portal.force("/api/update/forumcomment", status);
  expect([readPage(), comment()]).toEqual([read, posted]);
  // The limit of 6 travels in the body, so the address holds just the page and the signature.
  expect(sent("/api/getforum")[0]).toBe("/api/getforumtopics?page=9&auth=true&uid=1001");
});

test("offline nothing is sent", () => {
  device.setOnline(false);
  expect([readPage(), service().getCommentData("9001"), comment()]).toEqual(Array(3).fill(INTERNET_ERROR));
  // Other posts by the app don't count here.
  expect(sent("/api/").filter((address) => address.includes("forum"))).toEqual([]);
});
