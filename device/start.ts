import { install } from ".";
import { readSwitches } from "./frame/switches";

install();
// The sign-on site of the sample accounts.
window.SETTINGS = {
  SSO_DOMAIN: location.origin,
  STUDY_LIVE_VIDEO_URL: `${location.origin}/device/sites/preview.html`,
  ...window.SETTINGS,
  ...readSwitches(),
};
