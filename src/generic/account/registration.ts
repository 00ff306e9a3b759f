import { corvane_dialog_show } from "../../core/dialogs";
import { client, parse } from "../../native";
import type { Registration } from "../../services/account/account";
import { signinState } from "../../session/signinstate";
import { registerCron } from "../../shell/entry/registration";
import { noteWayIn } from "../../shell/entry/wayin";
import { requireInternet } from "../../shell/frame/online";
import { USER_ALREADY_REGISTERED } from "../config/messages";
import { CONTROLLER } from "../controller";
import { bootstrapUser, downloadProducts, getUserGroups, install, openSession } from "./install";

const NO_GROUPS = "There is some problem Problem while performing this operation. Please try again later.";

/** Creates the account that the form has described, in those groups, and brings its content onto the device. */
export async function registerUser(groups: string, stream: string): Promise<void> {
  if (!requireInternet()) return;
  const described = parse<Registration>(CONTROLLER.getVariable("userJson") ?? "");
  if (!described) return CONTROLLER.loadView("Register");
  const registration = { ...described, groups, stream, utm_source: "doderezuzi", role: "Student" };
  const service = CONTROLLER.getService("User");

  // Nobody has vouched for an address that was only typed.
  signinState.EMAIL_VERIFIED = false;
  const created = service.createUser(registration);
  // An earlier try may have come this far; whether the account is the learner's shows with the password.
  if (created !== "true" && created !== USER_ALREADY_REGISTERED) return corvane_dialog_show(created);
  const isCreated = created === "true";
  // The app may end before the first sign-in.
  if (isCreated) noteWayIn();
  const signedIn = service.loginUser(registration);
  if (signedIn !== "true") return corvane_dialog_show(signedIn);
  if (!isCreated) noteWayIn();

  await install(async (user) => {
    const groupids = getUserGroups(NO_GROUPS);
    const products = downloadProducts();
    await bootstrapUser(user, groupids);
    openSession(user, groupids, products);
    // It holds the password.
    CONTROLLER.setVariable("userJson", undefined);
    registerCron();
    client.removeDialog();
    CONTROLLER.loadView("BuyNow");
  });
}
