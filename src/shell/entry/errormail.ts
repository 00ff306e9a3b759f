/*
 * Composes a mail in markup about a failed sign-in or registration and hands it to the user
 * service. The person is the applicant passed in, else the one in the session, else whoever was
 * typed in or named by the sign-on. Whether one of the first two has a username also picks the
 * address. Values lose their template tags and are escaped before they join the body.
 */
import { render } from "lit-html";
import { INTERNET_ERROR } from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show, type Text } from "../../core/dialogs";
import { escapeMarkup } from "../../core/markup/text";
import { platform } from "../../native";
import { OBJECT_USER_DATA, OBJECT_USER_ID } from "../../session/session";
import { signinState } from "../../session/signinstate";
import { OBJECT_SSO_USERNAME } from "./signon";

/** Who failed to register: the signed-in student's record doesn't tell it yet. */
interface Applicant {
  username: string;
  email?: string;
  phone?: string;
}

/** Reports to the institute what kept a student from signing in or registering. */
export function loginOrRegisterErrorMail(subject: string, error: Text, applicant?: Applicant): void {
  if (!platform.getNetworkState()) {
    corvane_dialog_show(INTERNET_ERROR);
    return;
  }
  const known = applicant ?? OBJECT_USER_DATA;
  const isNamed = Boolean(known?.username);
  // A record without a username is passed over, its email included. A missing email repeats the
  // username.
  const { username, email = username } = known && isNamed ? known : enteredNames();
  // Undefined drops a line, label and all, which is why an empty uid is turned into undefined; an
  // empty string would keep its label.
  const lines: Record<string, Text | undefined> = {
    "Username : ": username,
    "Email : ": email,
    "Uid :": (isNamed && OBJECT_USER_ID) || undefined,
    "Mobile :": applicant?.phone,
    ...(OBJECT_USER_ID && purchases(OBJECT_USER_ID)),
    " Error :": error,
  };
  const body = Object.entries(lines)
    .flatMap(([label, value]) => (value === undefined ? [] : label + escaped(value)))
    .join(",<br> ");
  const to = isNamed ? settings.LOGIN_OR_REGISTER_ONERROR_SENDMAILTO : settings.UNDEFINED_USERNAME_SENDMAILTO;
  CONTROLLER.getService("User").sendMail(to, subject, body);
}

function enteredNames(): Applicant {
  if (platform.getPreference("ssoLogin") !== "true") return signinState.OBJECT_USER_ENTERED_DATA;
  // No email is given, so the caller's default puts this name in that line too.
  return { username: OBJECT_SSO_USERNAME || signinState.OBJECT_USER_ENTERED_DATA.username };
}

function purchases(uid: string): Record<string, string> {
  // Without a product list both lines stay, with nothing after their labels.
  const products = CONTROLLER.getService("Settings").getUserProducts(uid) ?? [];
  const groups = new Set(products.flatMap(({ group_data }) => Object.values(group_data)));
  return {
    "Products :": products.map(({ title }) => title).join(" , "),
    "Groups:": [...groups].join(" , "),
  };
}

/** The plain text, safe within the mail's markup. */
function escaped(text: Text): string {
  const element = document.createElement("div");
  // Rendering takes strings and templates alike: a template's tags vanish in `textContent`, while
  // tags in a plain string survive as characters for `escapeMarkup`.
  render(text, element);
  return escapeMarkup(element.textContent);
}
