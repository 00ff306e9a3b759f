import { install } from ".";

install();
// The sign-on site of the sample accounts.
window.SETTINGS = { SSO_DOMAIN: location.origin, ...window.SETTINGS };
