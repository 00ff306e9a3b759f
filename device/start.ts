import { install } from ".";
import { readSwitches } from "./frame/switches";

install();
// A deployment's own sites know nothing of the sample accounts.
window.SETTINGS = {
  ...window.SETTINGS,
  SSO_DOMAIN: location.origin,
  STUDY_LIVE_VIDEO_URL: `${location.origin}/device/sites/preview.html`,
  ...readSwitches(),
};
