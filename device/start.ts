import { install } from ".";
import { readSwitches } from "./switches";

install();
// The sign-on site of the sample accounts.
window.SETTINGS = { SSO_DOMAIN: location.origin, ...window.SETTINGS, ...readSwitches() };
