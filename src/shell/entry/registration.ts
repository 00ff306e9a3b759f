import { OBJECT_GROUP } from "../../config/constants";
import { INTERNET_ERROR, USER_ALREADY_REGISTERED } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show, type Text } from "../../core/dialogs";
import { readRecord } from "../../core/objectstore";
import { reloadStartPage } from "../../core/startpage";
import { parse, platform } from "../../native";
import type { Registration } from "../../services/account/account";
import { callSaveLead } from "../../services/account/leads";
import { storedProducts } from "../../services/account/products";
import { Group, type Product } from "../../services/catalogue/records";
import { OBJECT_USER_GROUPS, OBJECT_USER_ID } from "../../session/session";
import { signinState } from "../../session/signinstate";
import { showLoading } from "../frame/cover";
import { requireInternet } from "../frame/online";
import { dorvicStudentLogin } from "./changeclass";
import { loginSuccess } from "./login";
import { noteWayIn, type Site } from "./wayin";

/** The last step of a registration, and of the class choice of a student with a roll number. */
export async function onSurveyCompleted(): Promise<void> {
  using _loading = await showLoading("Downloading Course");
  if (CONTROLLER.getVariable("dorvikstudent") === "true") await dorvicStudentLogin();
  else await registerUser();
}

/** Creates the account that the screens before have described, and brings its student into the app. */
async function registerUser(): Promise<void> {
  if (!requireInternet()) return;
  const registration = describedAccount();
  const { username: name, email, phone, password } = registration;
  const user = CONTROLLER.getService("User");
  const site = vouchingSite(registration);
  /** Without an answer the student stays, and sends the same again: the site's page would cost them every step. */
  const showError = (text: Text) => {
    if (site === "ssoLogin" && text !== INTERNET_ERROR)
      CONTROLLER.loadView("SigninRedirect", { error_msg: text });
    else corvane_dialog_show(text);
  };

  const created = user.createUser(registration);
  // An earlier try may have come this far; whether the account is the student's shows with the password.
  if (created !== "true" && created !== USER_ALREADY_REGISTERED) return showError(created);
  const isCreated = created === "true";
  if (isCreated) {
    // Not before, since the last student of the device has their own way back; nor later, since the app may end.
    noteWayIn(site);
    platform.setPreference("first_time_register", "true");
  }
  const signedIn = user.loginUser({ username: email, email, password });
  if (signedIn !== "true") return showError(signedIn);
  if (!isCreated) noteWayIn(site);
  platform.setProperty("registration", "completed");
  const isStillComing = signinState.NETWORK_BOOTSTRAP;
  if (!(await loginSuccess({ isNew: true, reload: false, showError }))) return;

  const isVerified = registration.mobile_verified === "true";
  user.leadLog(await callSaveLead(name, phone, signinState.USER_OTP, isVerified, registeredProduct()?.nid));
  registerCron();
  platform.setProperty("showCoachMark", "true");
  platform.setProperty("userRegistration", "true");
  // The "Bootstrap" screen opens the start page once the content is there.
  if (!isStillComing) reloadStartPage({ ftl: "true" });
}

/** Who has checked the new student; nobody for one who has filled in the whole form. */
function vouchingSite({ sso_username }: Registration): Site | undefined {
  if (sso_username) return "ssoLogin";
  return CONTROLLER.origin.from === "SigninCompleteProfile" ? "socialLogin" : undefined;
}

/** Has the native side ask the portal from now on for changes of the student's content. */
export function registerCron(): void {
  const titles = OBJECT_USER_GROUPS.flatMap((nid) => readRecord(OBJECT_GROUP, nid, Group)?.title ?? []);
  CONTROLLER.getService("Sync").registerCron(titles, OBJECT_USER_ID);
}

function describedAccount(): Registration {
  const account = parse<Registration>(CONTROLLER.getVariable("userJson") ?? "");
  if (!account) throw new Error("The registration has not been filled in");
  const source = vouchingSite(account) === "socialLogin" && platform.getPreference("loginsource");
  return {
    ...account,
    groups: CONTROLLER.getVariable("usergroups"),
    stream: CONTROLLER.getVariable("userstream"),
    class: CONTROLLER.getVariable("userclass"),
    survey: CONTROLLER.getVariable("survey_answer"),
    user_preference: CONTROLLER.getVariable("user_preference"),
    utm_location: CONTROLLER.getVariable("devicelocation") ?? "",
    utm_source: "dorvikapp",
    login_source: source === "facebook" || source === "google" ? source : undefined,
  };
}

/** The new student's product for the stream that they have chosen. */
function registeredProduct(): Product | undefined {
  const products = storedProducts();
  const titles = CONTROLLER.getVariable("selectedClassStream")?.groups?.split(",") ?? [];
  const isChosen = ({ group_data }: Product) =>
    Object.values(group_data).some((title) => titles.includes(title));
  return products.find(isChosen) ?? products[0];
}
