import { install } from ".";
import { readSwitches } from "./frame/switches";
import { PORTAL } from "./portal/origin";

install();
// A deployment's own sites know nothing of the sample accounts.
window.SETTINGS = {
  ...window.SETTINGS,
  SSO_DOMAIN: PORTAL,
  STUDY_LIVE_VIDEO_URL: `${PORTAL}/device/sites/preview.html`,
  ...readSwitches(),
};
