/*
 * Turns the callback request for the learner's record into a promise, which gives undefined for an
 * answer that isn't a list.
 */
import type { UserInfo } from "../../services/account/user";
import { OBJECT_USER_DATA, OBJECT_USER_NAME } from "../../session/session";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";

/** The learner's record on the portal; nothing when the portal doesn't tell. */
export function lookUpUser(): Promise<UserInfo[] | undefined> {
  const isByName = settings.USE_USER_NAME || ["Quenbo", "Felgrove"].includes(settings.CLIENT_NAME);
  // The email is left out for builds that look up by name, and when no user data is at hand.
  const email = isByName || !OBJECT_USER_DATA ? "" : OBJECT_USER_DATA.email;
  return new Promise((answer) => {
    const asked = CONTROLLER.getService("User").getUserInfo(OBJECT_USER_NAME, email, (info) =>
      answer(Array.isArray(info) ? info : undefined),
    );
    // A text returned directly also ends the wait. If the callback has answered already, this
    // changes nothing, as a promise settles once.
    if (typeof asked === "string") answer(undefined);
  });
}
