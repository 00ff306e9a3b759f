import { CONTROLLER } from "../../core/controller";
import { platform } from "../../native";
import { OBJECT_USER_DATA, type UserRecord, updateSessionUser } from "../../session/session";

/** Has the institute call back a student who looks at the store, until the portal has taken the request once. */
export async function reportStoreVisit(): Promise<void> {
  if (!OBJECT_USER_DATA) return;
  await completeContact(OBJECT_USER_DATA);
  const { firstname, mobile } = OBJECT_USER_DATA;
  if (!mobile || platform.getPreference("zohocall") === "true") return;
  await CONTROLLER.loadServices("BuyNow");
  const request = { full_name: firstname ?? "", mobile, id: "App-Courses" } as const;
  if (await CONTROLLER.getService("BuyNow").Zoho(request)) platform.setPreference("zohocall", "true");
}

/** The record of a student who came through another site may lack what only the portal knows. */
export async function completeContact({ username, email, firstname, mobile }: UserRecord): Promise<void> {
  if (firstname !== undefined && mobile !== undefined) return;
  await CONTROLLER.getService("User").getUserInfo(username, email, (info) => {
    const [user] = Array.isArray(info) ? info : [];
    if (user) updateSessionUser({ firstname: user.firstname, mobile: user.mobile });
  });
}
