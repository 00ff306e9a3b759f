import { beforeEach, vi } from "vitest";
import { device } from "../../../device/test";
import { VIEWCONFIG } from "../../configurations/app/screens";
import { SERVICECONFIG } from "../../configurations/app/services";
import { CONTROLLER } from "../../core/controller";
import { closeDialog } from "../../core/dialogs";
import { navigation } from "../../core/startpage";
import { parse } from "../../native";
import { setSessionUser } from "../../session/session";

// What the tests of the roads into the app share.

export const MEDICAL = "233758";
export const JEE = "218151";

const { platform } = device;
const open = vi.spyOn(navigation, "open").mockImplementation(() => {});

CONTROLLER.loadConfig(SERVICECONFIG, VIEWCONFIG);

beforeEach(async () => {
  vi.clearAllMocks();
  closeDialog();
  setSessionUser(undefined);
  await CONTROLLER.loadServices("Settings", "Sync", "User");
});

/** The pages that were opened in place of this one. */
export const openedPages = () => open.mock.calls.map(([url]) => url);

export const press = (label: string) =>
  [...document.querySelectorAll("button")].find(({ textContent }) => textContent?.trim() === label)?.click();

export const stored = (type: string, id: string) =>
  parse<object>(platform.getObjectProperty(type, id, "content"));

/** The reports that went to the institute. */
export const reports = () =>
  device
    .calls("makeAsyncTaskCall")
    .map(({ values: [task] }) => JSON.parse(String(task)))
    .filter(({ url }) => url.includes("/api/send/custom/mail"))
    .map(({ data }): { subject: string; body: string } => JSON.parse(decodeURIComponent(data)));

/** The next build of a database ends like this, and brings nothing. */
export function nextBuild(bootstrap_status: "success" | "error"): void {
  const reply = JSON.stringify({ bootstrap_status, bootstrap_message: "The storage is full" });
  vi.spyOn(platform, "bootstrapUser").mockReturnValueOnce(reply);
}
