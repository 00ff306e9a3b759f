import { makeHttpPostCall, resultOf } from "../../core/portal";
import { list, record, text } from "../../core/shape";
import { platform } from "../../native";
import { MobileUserService } from "../../services/account/user";
import { saveGroup } from "../../services/catalogue/savecatalogue";
import { type Viewing, viewingsBelow } from "../../services/catalogue/viewings";
import { reportAccessDenied } from "../../session/denial";
import { OBJECT_USER_ID, storeSessionUser, type UserRecord, updateSessionUser } from "../../session/session";
import { USER_BADGE } from "../config/constants";
import { FORGOT_PASSWORD_ERROR, GET_USER_INFO_FAILURE, INTERNET_ERROR } from "../config/messages";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";

export class GenericUserService extends MobileUserService {
  saveUser(user: UserRecord): void {
    storeSessionUser(user);
  }

  /** The portal has refused the learner, who signs in again. */
  loginOnline(): false | typeof INTERNET_ERROR {
    reportAccessDenied();
    return platform.getNetworkState() ? false : INTERNET_ERROR;
  }

  /** "true", or a text for the learner. */
  resetPassword(account: { email: string; username: string }): string {
    const query = { uid: OBJECT_USER_ID, auth: settings.AUTH_ENABLED };
    const reply = makeHttpPostCall("/api/reset/password", query, account);
    return resultOf(reply, { 200: "true", other: FORGOT_PASSWORD_ERROR });
  }

  /** Fetches the learner's groups and their subjects again. The session gets them only once all has come. */
  async downloadUserGroups(wantsToRetry: () => Promise<boolean>): Promise<boolean> {
    const groups = this.getGroupsForUser(OBJECT_USER_ID);
    if (!Array.isArray(groups) || !groups.length) return false;
    for (const group of groups) {
      saveGroup(group);
      if (!(await CONTROLLER.getService("Bootstrap").downloadAllCategories(group.nid, wantsToRetry)))
        return false;
    }
    updateSessionUser({ groups: groups.map(({ nid }) => nid) });
    this.getUserGroupsData();
    return true;
  }

  /** Each body is markup. 403 when the portal refuses the session. */
  getUserBadge() {
    const reply = makeHttpPostCall(
      `/api/getuser${USER_BADGE}`,
      { auth: true },
      "",
      list(record({ body: text })),
    );
    return resultOf(reply, { 200: reply.data ?? [], 403: 403, other: GET_USER_INFO_FAILURE });
  }

  getLastViewedVideoOfSubject(groupid: string, catid: string): Viewing | undefined {
    return viewingsBelow(catid, "subject", groupid).at(-1);
  }
}
