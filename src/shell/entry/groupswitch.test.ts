/*
 * Runs `switchGroup` against a simulated device and portal: a group at hand opens, another is
 * rebuilt from the device or fetched from the portal, and each road can fail. The local `signIn`
 * takes JEE's record away, so that a switch to it has to bring content, and its list of built
 * groups decides between rebuilding and fetching. `everything` gathers memory, store, preferences
 * and opened pages, so that one comparison shows what a switch changed.
 */
import { expect, test, vi } from "vitest";
import { message } from "../../../device/sight";
import { device } from "../../../device/test";
import { OBJECT_USER_DATA, restoreSessionUser } from "../../session/session";
import { switchGroup } from "./groupswitch";
import { JEE, MEDICAL, nextBuild, openedPages, stored } from "./roads.fixture";

const { platform, portal } = device;

/** A student of both groups, with one on the device; the other's database was built before, or never. */
function signIn(built: string[]) {
  device.signIn();
  platform.removeObject("group", JEE);
  platform.setPreference("bootstrappedDbGroups", JSON.stringify(built));
  restoreSessionUser();
}

const everything = () => ({
  memory: OBJECT_USER_DATA,
  session: stored("currentuser", "1"),
  products: stored("userproducts", "1001"),
  status: platform.getBootstrapStatus(),
  preferences: (["chosenDbGroup", "bootstrappedDbGroups", "notifiation_tray"] as const).map(
    platform.getPreference,
  ),
  pages: openedPages(),
});

test("a group that is at hand opens at once, also without network", async () => {
  // The device's own sign-in, not the local one: JEE's record has to stay for the group to count
  // as at hand.
  device.signIn();
  device.setOnline(false);
  const open = vi.fn();
  await switchGroup(JEE, { open });
  expect(open).toHaveBeenCalledOnce();
  expect([platform.getPreference("chosenDbGroup"), openedPages()]).toEqual([JEE, []]);
});

test("a group that is picked again is the session's again, also at the next start", async () => {
  signIn([MEDICAL]);
  await switchGroup(JEE);
  // The fetch left a session that names JEE alone. Going back therefore has to take the
  // `openDatabase` branch; `chooseGroup` by itself would leave the session at JEE.
  await switchGroup(MEDICAL, { open: () => {} });
  expect(everything()).toMatchObject({ memory: { groups: [MEDICAL] }, session: { groups: [MEDICAL] } });
  expect(platform.getPreference("chosenDbGroup")).toBe(MEDICAL);
});

test.each([
  ["from the device", [MEDICAL, JEE], 500],
  ["from the portal", [MEDICAL], undefined],
])("another group comes %s, and the app goes on where it was told to", async (_, built, status) => {
  signIn(built);
  // The 500 shows that a rebuild asks the portal for no products. Both rows end with the same
  // built list: JEE was in it already, or the fetch added it to MEDICAL.
  portal.force("/api/getuserproducts", status);
  await switchGroup(JEE, { handOff: { notifiation_tray: "true" } });
  expect(everything()).toMatchObject({
    session: { uid: "1001", groups: [JEE] },
    preferences: [JEE, JSON.stringify([MEDICAL, JEE]), "true"],
    pages: ["index.html?ftl=true"],
  });
});

test.each([
  ["the network", [MEDICAL], () => device.setOnline(false), "Internet is required"],
  ["the products", [MEDICAL], () => portal.force("/api/getuserproducts", 500), "course you have subscribed"],
  ["a database from the portal", [MEDICAL], () => nextBuild("error"), "The storage is full"],
  ["the group in it", [MEDICAL], () => nextBuild("success"), "class and stream you selected"],
  [
    "a database from the device",
    [MEDICAL, JEE],
    () => nextBuild("error"),
    "The storage is full. Contact Dorvik",
  ],
])("a switch without %s leaves everything as it was", async (lack, built, fail, text) => {
  signIn(built);
  const before = everything();
  fail();
  await switchGroup(JEE, { handOff: { notifiation_tray: "true" } });
  expect(message()).toContain(text);
  // This covers the hand-off preference, which may be written only after the content has come, and
  // the bootstrap status, which a fetch without groups sets to "failed" and `changeContent` puts
  // back.
  expect(everything()).toEqual(before);
  const reopened = device.calls("initializeUser").map(({ values: [user] }) => JSON.parse(String(user)));
  // After a failure `changeContent` opens the old session again, once. Without network the switch
  // ends before that, so there is no call.
  expect(reopened).toEqual(lack === "the network" ? [] : [before.session]);
});
