import { ERROR_MESSAGE, INTERNET_ERROR } from "../../config/messages";
import { refuse } from "../../core/dialogs";
import { notLoaded } from "../../core/markup/notice";
import { platform } from "../../native";
import { requireInternet } from "./online";

/** Why the portal's answer is missing. */
export const failureText = () => (platform.getNetworkState() ? ERROR_MESSAGE : INTERNET_ERROR);

/** Takes the place of what the portal didn't send, which must not look like an empty list. */
export const failureNotice = (retry: () => void, reason = failureText()) =>
  notLoaded(reason, () => requireInternet() && retry());

/** Tells of a failure that leaves the screen as it is. */
export function sayFailure(): void {
  refuse(failureText());
}
