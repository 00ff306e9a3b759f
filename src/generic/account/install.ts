import type { Text } from "../../core/dialogs";
import { reloadStartPage } from "../../core/startpage";
import { client, platform, stringify } from "../../native";
import { logError } from "../../native/guard";
import { storeProducts } from "../../services/account/payments";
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
    const groups = getUserGroups();
    const products = downloadProducts();
    if (signinState.NETWORK_BOOTSTRAP) return openNetworkBootstrap(user, groups, products);
    if (needsContent(deviceFor(user, groups))) await bootstrapUser(user, groups);
    openSession(user, groups, products);
    reloadStartPage({ ftl: "true" });
  });
}

/** Runs the steps for the signed-in learner. Where they stop, nobody is left signed in without content. */
export async function install(steps: (user: UserRecord) => Promise<void>): Promise<void> {
  try {
    if (!OBJECT_USER_DATA) throw new Stop();
    await steps(OBJECT_USER_DATA);
  } catch (error) {
    const text = failureText(error);
    client.removeDialog();
    platform.removeObject("currentuser", 1);
    platform.removeObject("user", OBJECT_USER_ID);
    setSessionUser(undefined);
    display_login_error(text);
  }
}

/** What the learner reads after a step that has failed. */
export function failureText(error: unknown): Text {
  if (error instanceof Stop) return error.text;
  logError("function :- loginSuccess, message = ", error);
  return INSTALLATION_ERROR;
}

/** The ids of the learner's groups on the portal, each once. */
export function getUserGroups(withoutAny = "User group(s) not supported"): string[] {
  const groups = CONTROLLER.getService("User").getGroupsForUser(OBJECT_USER_ID);
  if (!Array.isArray(groups)) throw new Stop(groups);
  if (!groups.length) throw new Stop(withoutAny);
  return [...new Set(groups.map(({ nid }) => nid))];
}

/** A learner who has bought nothing may come in too. */
export function downloadProducts(): Product[] {
  // Not stored yet: without its content a new course has to stay news.
  signinState.DATABASE_DOWNLOADED = false;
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

/** Keeps the learner's data, once there is a database for them, and opens it. */
export function openSession(user: UserRecord, groups: string[], products: Product[]): void {
  saveUserData(user, groups, products);
  platform.initializeUser(stringify({ ...user, groups }));
}

function saveUserData(user: UserRecord, groups: string[], products: Product[]): void {
  signinState.DATABASE_DOWNLOADED = true;
  storeProducts(products);
  CONTROLLER.getService("User").saveUser({ ...user, groups });
}

async function openNetworkBootstrap(user: UserRecord, groups: string[], products: Product[]): Promise<void> {
  await coverPage();
  platform.initializeNetworkDataBase();
  saveUserData(user, groups, products);
  signinState.NETWORK_BOOTSTRAP = false;
  CONTROLLER.loadView("Bootstrap");
}
