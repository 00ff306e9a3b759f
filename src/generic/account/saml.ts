import { portalAddress } from "../../core/portal";
import { navigation } from "../../core/startpage";
import { validateEmail } from "../../core/validation";
import { platform } from "../../native";
import { settings } from "../config/settings";

/** Whether what has been typed belongs to the single sign-on; nothing while it is no address yet. */
export function isSignOnName(name: string): boolean | undefined {
  if (settings.VERIFY_EMAIL && !validateEmail(name)) return undefined;
  return name.toLowerCase().includes(settings.SAML_EMAIL_DOMAIN.toLowerCase());
}

/** Leaves for the portal's sign-on page, which comes back to this one. */
export function samlLogin(): void {
  const timestamp = Date.now();
  platform.setPreference("time", String(timestamp));
  const redirect = portalAddress(location.origin + location.pathname, { timestamp, samlLogin: true });
  navigation.open(portalAddress("/login/quillet", { app: true, redirect }));
}
