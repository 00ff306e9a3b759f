import { OTP_SENT_MESSAGE } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { platform } from "../../../native";
import type { AccountService } from "../../../services/account/account";
import { requireInternet } from "../../../shell/frame/online";
import type { AccountView } from "../accountview";
import { refusalOf } from "../refusal";
import { accountState } from "../state";

type CodeRequest = Parameters<AccountService["generateOtp"]>[0];

/** Has the portal send a code, and notes where it went. False when it didn't: the screen has said why. */
export function callGenerateOtp(
  request: CodeRequest,
  screen: Pick<AccountView, "display_login_error">,
): boolean {
  accountState.USER_EMAIL_ID = request.email;
  if (!requireInternet()) return false;
  const answer = CONTROLLER.getService("User").generateOtp(request);
  const refusal = refusalOf(answer);
  if (refusal) {
    screen.display_login_error(refusal);
    return false;
  }
  const [receiver] = typeof answer === "object" && Array.isArray(answer.data) ? answer.data : [];
  // The number that a signed-in student verifies is saved as they gave it, however the portal writes it.
  const given = request.action ? undefined : request.mobile_no;
  accountState.USER_MOBILE_NO = given || receiver?.mobile_number || request.mobile_no || "";
  return true;
}

export function sayCodeIsSent(): void {
  platform.showMessage(OTP_SENT_MESSAGE + lastDigits(accountState.USER_MOBILE_NO, 4));
}

/** The end of a telephone number, which has ten digits. */
export const lastDigits = (number: string, count: number) => number.slice(10 - count, 10);
