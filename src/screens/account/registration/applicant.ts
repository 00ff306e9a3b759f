import { html } from "lit-html";
import {
  MOBILE_NO_ALREADY_EXIST_ERROR_MESSAGE,
  USER_ALREADY_REGISTERED,
  USER_EXIST_CHECK_ERROR,
} from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import type { Text } from "../../../core/dialogs";
import { stringify } from "../../../native";
import type { AccountService, Registration } from "../../../services/account/account";
import { signinState } from "../../../session/signinstate";
import { field, mobileField } from "../../../widgets/form/fields";
import type { AccountView } from "../accountview";
import { callGenerateOtp } from "../code/sendcode";

// What the two forms that begin a registration share.

interface Fields {
  name?: string;
  email: { label: string; value: string; isFixed?: boolean };
  mobile?: string;
}

export const applicantFields = ({ name, email, mobile }: Fields) => html`
  ${field({ id: "name", label: "Name", value: name, autocomplete: "name" })}
  ${field({ id: "email", keyboard: "email", autocomplete: "email", ...email })}
  ${mobileField("Mobile Number", mobile)}`;

/** Why there can be no new account, going by the portal's answer on the address and the number. */
export function objectionOf(answer: ReturnType<AccountService["doesUserExist"]>): Text | undefined {
  if (answer === 409) return USER_ALREADY_REGISTERED;
  if (answer === 405) return MOBILE_NO_ALREADY_EXIST_ERROR_MESSAGE;
  return answer === USER_EXIST_CHECK_ERROR ? answer : undefined;
}

/**
 * Has a code sent to the new student and keeps the account for the last step, which creates it. The address counts as
 * verified only when it is the one that the device or a social network has vouched for.
 */
export function beginRegistration(account: Registration, vouchedEmail: string, screen: AccountView): boolean {
  CONTROLLER.setVariable("register_otp_verification", "true");
  const request = { email: account.email, mobile_no: account.phone, action: "create_user" } as const;
  if (!callGenerateOtp(request, screen)) return false;
  signinState.EMAIL_VERIFIED = account.email === vouchedEmail;
  CONTROLLER.setVariable("userJson", stringify({ ...account, mobile_verified: "true" }));
  // Without this the survey would change the class of whoever tried a roll number before.
  CONTROLLER.setVariable("dorvikstudent", undefined);
  return true;
}
