import { CONTROLLER } from "../../core/controller";
import { platform } from "../../native";
import { setSessionUser } from "../../session/session";

/**
 * Begins the session of a student whom somebody else has signed in, with the little that it needs; the landing
 * screen completes the record. False, and no new session, when the portal doesn't tell who the student is.
 */
export function setUserData(email: string): boolean {
  const user = CONTROLLER.getService("User").findUser("", email);
  if (!user) return false;
  setSessionUser({
    uid: user.uid,
    username: user.name,
    email: user.email,
    firstname: user.firstname,
    lastname: user.lastname,
    mobile: user.mobile,
    mobile_verified: user.mobile_verified,
    created: user.created,
    sso_username: user.sso_username,
    rollno_status: user.rollno_status,
    groups: [],
    isloggedin: true,
    loginRequiredOnline: false,
  });
  platform.setUserID(user.uid);
  return true;
}
