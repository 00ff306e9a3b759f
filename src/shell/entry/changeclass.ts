import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { showProgress } from "../../core/life/progress";
import { reloadStartPage } from "../../core/startpage";
import { parse, platform } from "../../native";
import type { LoginRequest } from "../../services/account/account";
import { sendHistory, wipeDevice } from "../../services/account/wipe";
import { OBJECT_USER_DATA, OBJECT_USER_ID } from "../../session/session";
import { coverPage } from "../frame/cover";
import { loginSuccess, showEntryError } from "./login";

const TOURS = [
  "allSubjects",
  "category",
  "testCollection",
  "testSeries",
  "attempted",
  "course",
  "menu",
] as const;
const TOUR_FLAGS = TOURS.flatMap((tour) => [`${tour}CoachMark`, `${tour}Seen`] as const);

/** Moves the signed-in student to the class and stream that they have chosen. */
export async function changeClass(): Promise<void> {
  if (!OBJECT_USER_DATA) return;
  using _loading = showProgress("Loading");
  await sendHistory();
  const groups = CONTROLLER.getVariable("usergroups") ?? "";
  const stream = CONTROLLER.getVariable("userstream");
  const result = CONTROLLER.getService("User").retagUser({ ...OBJECT_USER_DATA, groups, stream });
  if (result === "true") await changeUserClass();
  else corvane_dialog_show(result);
}

/** The content of the old class goes, and that of the new one comes. Guided tours that were seen stay seen. */
async function changeUserClass(): Promise<void> {
  await coverPage("Changing Class");
  const tours = TOUR_FLAGS.map((key) => [key, platform.getProperty(key)] as const);
  wipeDevice("ssoLogin", "socialLogin");
  for (const [key, value] of tours) platform.setProperty(key, value);

  CONTROLLER.getService("User").loginRedirect("", "/");
  platform.setUserID(OBJECT_USER_ID);
  // Without the old content there is nothing to stay for: the start page asks for a new sign-in.
  await loginSuccess({ showError: (text) => corvane_dialog_show(text, reloadStartPage) });
}

/** A student with a roll number whose course has no content chooses a class, as new students do. */
export async function dorvicStudentLogin(): Promise<void> {
  const typed = parse<LoginRequest>(CONTROLLER.getVariable("userdatainfo") ?? "");
  if (!typed) return;
  const signedIn = CONTROLLER.getService("User").loginUser(typed);
  if (signedIn === "true") await changeClass();
  else showEntryError(signedIn);
}
