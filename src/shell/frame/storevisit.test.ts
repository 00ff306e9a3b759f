import { beforeEach, expect, test } from "vitest";
import { device } from "../../../device/test";
import { SERVICECONFIG } from "../../configurations/app/services";
import { CONTROLLER } from "../../core/controller";
import { restoreSessionUser, updateSessionUser } from "../../session/session";
import { reportStoreVisit } from "./storevisit";

beforeEach(async () => {
  device.signIn();
  restoreSessionUser();
  CONTROLLER.loadConfig(SERVICECONFIG, {});
  await CONTROLLER.loadServices("User");
});

const requests = () =>
  device
    .calls("makeAsyncTaskCall")
    .map(({ values: [task] }) => JSON.parse(String(task)))
    .filter(({ url }) => url.includes("/api/zoho"))
    .map(({ data }) => JSON.parse(decodeURIComponent(data)));

test("visits to the store ask for a call until the portal has taken one request", async () => {
  // The name and the number come from the portal.
  updateSessionUser({ firstname: undefined, mobile: undefined });
  for (const status of [500, 200, 200]) {
    device.portal.force("/api/zoho", status);
    await reportStoreVisit();
  }
  const request = { full_name: "Asha", mobile: "9000000001", id: "App-Courses" };
  expect(requests()).toEqual([request, request]);
});
