import { CONTROLLER } from "../../core/controller";
import { inSight } from "../../core/life/life";
import { platform } from "../../native";
import { guard } from "../../native/guard";
import { OBJECT_USER_DATA, updateSessionUser } from "../../session/session";
import { askUserInfo } from "../student/userinfo";

/** Covers the app for a blocked account. True when that is known at once: without network, by what was kept. */
export function blockUser(): boolean {
  if (platform.getNetworkState()) {
    checkAccount();
    return false;
  }
  const isBlocked = OBJECT_USER_DATA?.user_status === "0";
  if (isBlocked) showNotice();
  return isBlocked;
}

/** The answer counts whichever screen is open by then. */
const checkAccount = guard("blockUser", async () => {
  await inSight();
  const answer = await askUserInfo();
  // Who is shut out has the sign-in before them, where another student may come in.
  if (!OBJECT_USER_DATA || OBJECT_USER_DATA.loginRequiredOnline) return;
  // A portal that doesn't answer lets nobody past a block that is known.
  const user_status = answer ? answer.user_status : OBJECT_USER_DATA.user_status;
  if (!user_status) return;
  if (user_status !== OBJECT_USER_DATA.user_status) updateSessionUser({ user_status });
  if (user_status !== "0") return;
  const notice = CONTROLLER.getService("User").getBlockUserDetails();
  if (typeof notice === "object")
    updateSessionUser({ block_user_description: notice.block_user_description });
  showNotice();
});

const showNotice = guard("blockSelectedUser", async () =>
  (await import("./blocknotice")).blockSelectedUser(),
);
