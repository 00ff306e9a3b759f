import { install } from ".";
import { readSwitches } from "./switches";

install();
// The sign-on site of the sample accounts.
window.SETTINGS = {
  SSO_DOMAIN: location.origin,
  STUDY_LIVE_VIDEO_URL: `${location.origin}/device/preview.html`,
  ...window.SETTINGS,
  ...readSwitches(),
};
