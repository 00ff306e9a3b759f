import { settings } from "../../../config/settings";
import { platform } from "../../../native";
import { OBJECT_USER_NAME } from "../../../session/session";

/** Congratulates a student who has just registered, once. The institute's own students have nothing to buy. */
export async function showRegistrationSuccessPopup(life: AbortSignal, buy: () => void): Promise<void> {
  const isNew = platform.getPreference("first_time_register") === "true";
  if (!isNew || OBJECT_USER_NAME.includes(settings.STUDENT_MAIL_DOMAIN)) return;
  const { onSuccessfulRegistration } = await import("./registered");
  await onSuccessfulRegistration(life, buy);
}
