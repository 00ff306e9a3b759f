// The generic build has a twin in place of this file: src/generic/account/groupcontent.ts.

import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { platform, stringify } from "../../native";
import type { Product } from "../../services/catalogue/records";
import { OBJECT_USER_DATA, type UserRecord } from "../../session/session";
import { coverPage } from "../frame/cover";
import { getUserGroups } from "../groups/grouprule";
import { loginSuccess } from "./login";

/**
 * Covers the page while other content comes, after which the start page has to load again. False after a failure,
 * which leaves everything as it was.
 */
export async function changeContent(
  bring: (user: UserRecord) => boolean | Promise<boolean>,
): Promise<boolean> {
  if (!OBJECT_USER_DATA) return false;
  const user = OBJECT_USER_DATA;
  const status = platform.getBootstrapStatus();
  const uncoverPage = await coverPage();
  if (await bring(user)) return true;
  // Another database may be open now, with a status that asks for a sign-in at the next start.
  platform.setBootstrapStatus(status);
  platform.initializeUser(stringify(user));
  uncoverPage();
  return false;
}

/** Brings the group's content from the portal, with the list of what the student has bought. */
export function fetchGroup(group: string): Promise<boolean> {
  return changeContent(() => loginSuccess({ group, reload: false, showError: corvane_dialog_show }));
}

/** Brings what the portal now lists for the student. Another class may have taken the place of the one in use. */
export function renewContent(products: Product[]): Promise<boolean> {
  const groups = getUserGroups(products);
  const { groupid } = CONTROLLER.place;
  return fetchGroup(groups.includes(groupid) ? groupid : (groups[0] ?? groupid));
}
