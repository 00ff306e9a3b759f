import { APP_USER_GROUPS } from "../../config/groups";
import type { Text } from "../../core/dialogs";
import { hasId } from "../../core/lists";
import { reloadStartPage } from "../../core/startpage";
import { client, platform, stringify } from "../../native";
import { logError } from "../../native/guard";
import { saveProducts } from "../../services/account/products";
import type { Product } from "../../services/catalogue/records";
import { OBJECT_USER_DATA, OBJECT_USER_ID, setSessionUser, type UserRecord } from "../../session/session";
import { signinState } from "../../session/signinstate";
import { buildDatabase, buildFailure, deviceFor } from "../../shell/entry/install";
import { coverPage } from "../../shell/frame/cover";
import { needsContent } from "../../shell/groups/grouprule";
import { INSTALLATION_ERROR } from "../config/messages";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { display_login_error } from "./entryview";

/** Ends the way into the app, with what the learner reads. */
class Stop extends Error {
  constructor(readonly text: Text = INSTALLATION_ERROR) {
    super();
  }
}

/** Brings the content of a learner who has just signed in onto the device, and begins anew on the start page. */
export function loginSuccess(): Promise<void> {
  return install(async (user) => {
    const all = getUserGroups("User group(s) not supported");
    const products = downloadProducts();
    if (signinState.NETWORK_BOOTSTRAP) return openNetworkBootstrap(user, all, products);

    const isDue = needsContent(deviceFor(user, all));
    const isNarrowed =
      APP_USER_GROUPS.length > 0 && products.length > 1 && (isDue || products[0].type.includes("course"));
    const groups = isNarrowed ? products[0].groups.filter((nid) => hasId(APP_USER_GROUPS, nid)) : all;
    if (!groups.length) throw new Stop();
    if (isDue) await bootstrapUser(user, groups);
    saveUserData(user, groups, products);
    platform.initializeUser(stringify({ ...user, groups }));
    reloadStartPage({ ftl: "true" });
  });
}

/** Runs the steps for the signed-in learner. Where they stop, nobody is left signed in without content. */
export async function install(steps: (user: UserRecord) => Promise<void>): Promise<void> {
  try {
    if (!OBJECT_USER_DATA) throw new Stop();
    await steps(OBJECT_USER_DATA);
  } catch (error) {
    if (!(error instanceof Stop)) logError("function :- loginSuccess, message = ", error);
    client.removeDialog();
    platform.removeObject("currentuser", 1);
    platform.removeObject("user", OBJECT_USER_ID);
    setSessionUser(undefined);
    display_login_error(error instanceof Stop ? error.text : INSTALLATION_ERROR);
  }
}

/** The ids of the learner's groups on the portal, each once. */
export function getUserGroups(withoutAny: string): string[] {
  const groups = CONTROLLER.getService("User").getGroupsForUser(OBJECT_USER_ID);
  if (!Array.isArray(groups)) throw new Stop(groups);
  if (!groups.length) throw new Stop(withoutAny);
  return [...new Set(groups.map(({ nid }) => nid))];
}

/** A learner who has bought nothing may come in too. */
export function downloadProducts(): Product[] {
  const products = CONTROLLER.getService("User").downloadUserProducts();
  if (products === undefined || products === "access forbidden" || products === "error") throw new Stop();
  return Array.isArray(products) ? products : [];
}

export async function bootstrapUser(user: UserRecord, groups: string[]): Promise<void> {
  await coverPage();
  const problem = buildDatabase(user, groups, "Downloading Course Content");
  if (problem === undefined) return;
  throw new Stop(buildFailure(problem, settings.PROJECT_TITLE));
}

/** Keeps the learner's data, once there is a database for them. */
export function saveUserData(user: UserRecord, groups: string[], products: Product[]): void {
  signinState.DATABASE_DOWNLOADED = true;
  if (products.length) saveProducts(products, user.uid);
  CONTROLLER.getService("User").saveUser({ ...user, groups });
}

async function openNetworkBootstrap(user: UserRecord, groups: string[], products: Product[]): Promise<void> {
  await coverPage();
  platform.initializeNetworkDataBase();
  saveUserData(user, groups, products);
  signinState.NETWORK_BOOTSTRAP = false;
  CONTROLLER.loadView("Bootstrap");
}
