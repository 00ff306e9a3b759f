import { html } from "lit-html";
import { COACH_MARK_USER_TIMESTAMP, OBJECT_BOOK, OBJECT_GROUP } from "../../config/constants";
import {
  ERROR_MESSAGE,
  INSTALLATION_ERROR,
  INTERNET_ERROR,
  NO_USER_GROUPS,
  NO_USER_PRODUCTS,
} from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import type { Text } from "../../core/dialogs";
import { endProgress } from "../../core/life/progress";
import { allRecords, readRecord } from "../../core/objectstore";
import { fromJson, record, text } from "../../core/shape";
import { client, platform, stringify } from "../../native";
import { guard } from "../../native/guard";
import { storeProducts } from "../../services/account/payments";
import { Book, Group, type Product } from "../../services/catalogue/records";
import { builtGroups, chooseGroup, chosenGroup } from "../../session/chosengroup";
import { OBJECT_USER_DATA, storeSessionUser, type UserRecord } from "../../session/session";
import { signinState } from "../../session/signinstate";
import { getUserGroups, needsContent, preferredGroup } from "../groups/grouprule";
import { orderUserGroups } from "../groups/groups";
import { getUserGroupsFromDatabase } from "../groups/usergroups";
import { OBJECT_SSO_USERNAME } from "./signon";

const texts = {
  network: INTERNET_ERROR,
  products: NO_USER_PRODUCTS,
  groups: NO_USER_GROUPS,
  download: INSTALLATION_ERROR,
  installation: INSTALLATION_ERROR,
};

const BuildReply = record({ bootstrap_status: text, bootstrap_message: text });

/** The step that failed, and what the student reads. */
export class InstallFailure extends Error {
  constructor(
    readonly step: keyof typeof texts,
    readonly text: Text = texts[step],
  ) {
    super(step);
  }
}

export interface InstallOptions {
  /** The group that a signed-in student switches to. */
  group?: string;
  /** A new student gets the content of all groups at once, and so does one with a roll number. */
  isNew?: boolean;
  /** The native side is told no groups: it finds those of a roll number itself. */
  byRollNumber?: boolean;
}

/**
 * Brings the content of the signed-in student onto the device and keeps the session. False where the "Bootstrap"
 * screen goes on with that.
 */
export async function installContent({ group, isNew, byRollNumber }: InstallOptions): Promise<boolean> {
  if (!OBJECT_USER_DATA) throw new InstallFailure("products");
  const user = OBJECT_USER_DATA;
  const products = downloadProducts();
  const groups = group ? [group] : getUserGroups(products);
  if (!groups.length) throw new InstallFailure("groups");
  endProgress();
  client.showDialog();
  if (signinState.NETWORK_BOOTSTRAP) {
    openNetworkBootstrap(user, products, groups);
    return false;
  }

  const earlier = [platform.getProperty("chosenDbGroup"), chosenGroup()];
  const preferred = group ?? (isNew ? undefined : preferredGroup(groups, earlier));
  const wanted = preferred ? [preferred] : groups;
  if (group || needsContent(deviceFor(user, wanted))) {
    const problem = buildDatabase(user, byRollNumber ? "" : (preferred ?? groups));
    if (problem !== undefined) {
      const text = byRollNumber ? buildFailure(problem, "dorvik") : html`${problem} ${INSTALLATION_ERROR}`;
      throw new InstallFailure("download", text);
    }
  }

  const portalGroups = CONTROLLER.getService("Group").getAllGroupsOnline() ?? [];
  const held = await getUserGroupsFromDatabase(groups, products, portalGroups, group);
  if (!held.length) {
    platform.logMessage("invalid groups");
    platform.setBootstrapStatus("failed");
    throw new InstallFailure("groups");
  }
  // Not before: a course counts as delivered once it is among them.
  keepProducts(products);
  noteBuiltGroups();
  openDatabase(user, held, preferred);
  if (!group && !isNew) offerTours(user);
  return true;
}

/** Has the native side fill a database with the groups' content. Gives its reason when that fails. */
export function buildDatabase(
  user: UserRecord,
  groups: string[] | string,
  notice = "Downloading Course",
): string | undefined {
  client.showMessage(notice);
  const bootstrapUser = guard("bootstrapUser", platform.bootstrapUser);
  const reply = fromJson(bootstrapUser(stringify({ ...user, groups })), BuildReply);
  if (reply?.bootstrap_status === "success") return undefined;
  platform.logMessage("Downloading database failed.");
  return reply?.bootstrap_message || ERROR_MESSAGE;
}

/** What the student reads when a database could not be built. */
export function buildFailure(problem: string, institute: string): string {
  return `${problem}. Contact ${institute} support with your user details for further assistance`;
}

/** Keeps the session for the groups that the database holds, and opens it with one of them. */
export function openDatabase(user: UserRecord, groups: string[], preferred = ""): void {
  const session = saveUserData(user, groups);
  const [first = ""] = orderUserGroups(groups);
  chooseGroup(groups.includes(preferred) ? preferred : first);
  platform.initializeUser(stringify(session));
}

function downloadProducts(): Product[] {
  // Not stored yet: without its content a new course has to stay news.
  signinState.DATABASE_DOWNLOADED = false;
  const products = CONTROLLER.getService("User").downloadUserProducts();
  if (products === undefined) throw new InstallFailure("network");
  if (products === "access forbidden" || products === "error") throw new InstallFailure("products");
  return Array.isArray(products) ? products : [];
}

function keepProducts(products: Product[]): void {
  signinState.DATABASE_DOWNLOADED = true;
  storeProducts(products);
}

export function deviceFor(user: UserRecord, groups: string[]) {
  return {
    status: platform.getBootstrapStatus(),
    knowsStudent: platform.isUserExistInDB(stringify(user)),
    holdsGroups: groups.every((nid) => readRecord(OBJECT_GROUP, nid, Group)),
  };
}

/** Where the native side delivers no content, the page fetches it. */
function openNetworkBootstrap(user: UserRecord, products: Product[], groups: string[]): void {
  platform.initializeNetworkDataBase();
  keepProducts(products);
  if (products[0]?.title.includes("Classic")) {
    for (const { nid } of allRecords(OBJECT_BOOK, Book)) platform.removeObject(OBJECT_BOOK, nid);
  }
  saveUserData(user, groups);
  signinState.NETWORK_BOOTSTRAP = false;
  CONTROLLER.loadView("Bootstrap");
}

function saveUserData(user: UserRecord, groups: string[]): UserRecord {
  const session = { ...user, groups, sso_username: OBJECT_SSO_USERNAME || user.sso_username };
  storeSessionUser(session);
  return session;
}

function noteBuiltGroups(): void {
  const stored = CONTROLLER.getService("User").getAllgroupsFromDatabase()?.group ?? [];
  const built = new Set([...(builtGroups() ?? []), ...stored.map(({ nid }) => nid)]);
  platform.setPreference("bootstrappedDbGroups", stringify([...built]));
}

/** Guided tours are for those who are new to the app. */
function offerTours({ email }: UserRecord): void {
  const user = CONTROLLER.getService("User").findUser("", email);
  if (Number(user?.created) > COACH_MARK_USER_TIMESTAMP) platform.setProperty("showCoachMark", "true");
}
