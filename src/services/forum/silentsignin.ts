import { CONTROLLER } from "../../core/controller";
import type { Reply } from "../../core/portal";
import { platform } from "../../native";

/** A student of the sign-on site whom the portal refuses is signed in again, and the request is repeated once. */
export function withSilentSignin<T>(request: () => Reply<T>): Reply<T> {
  const reply = request();
  return reply.status === 403 ? (onForumAccessDenied(request) ?? reply) : reply;
}

function onForumAccessDenied<T>(repeat: () => Reply<T>): Reply<T> | undefined {
  if (platform.getPreference("samlLogin") !== "true") return undefined;
  CONTROLLER.getService("User").loginRedirect(platform.getPreference("emailid"));
  return repeat();
}
