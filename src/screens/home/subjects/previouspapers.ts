/*
 * Lets the papers open or shows the dialog that fits the student's rollno_status. When there is
 * network, the status in the session is first renewed from the user's record.
 */
import { CONTROLLER } from "../../../core/controller";
import { platform } from "../../../native";
import { OBJECT_USER_DATA, updateSessionUser } from "../../../session/session";
import { captureRollNumber, rollNumberThankYou } from "../../../widgets/rollnumber/rollnumber";

const CONTENT = "previous year papers";

/** The papers of earlier years are for those whose application number the institute has checked. */
export function mayOpenPapers(): boolean {
  // This comes before the status is read, so that a change counts on this very tap.
  if (platform.getNetworkState()) refreshStatus();
  const status = OBJECT_USER_DATA?.rollno_status;
  if (!status || status === "2") captureRollNumber(CONTENT);
  else if (status === "0") rollNumberThankYou(CONTENT);
  else return true;
  return false;
}

/**
 * Without a session user or a found record the old status stays.
 */
function refreshStatus(): void {
  if (!OBJECT_USER_DATA) return;
  const { username, email } = OBJECT_USER_DATA;
  const user = CONTROLLER.getService("User").findUser(username, email);
  if (user) updateSessionUser({ rollno_status: user.rollno_status });
}
