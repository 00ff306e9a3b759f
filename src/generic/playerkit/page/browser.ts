import { md5 } from "../../../core/md5";
import type { Platform } from "../../../native";

const preferences = new Map<string, string>();

/** Outside the app a portal page has no native part. This is the little that the player asks of one. */
const browser: Partial<Platform> = {
  getApiDomain: () => location.origin,
  getPortalDomain: () => location.origin,
  getStaticServerURL: () => location.origin,
  getVideosDomain: () => location.host,
  getNetworkState: () => navigator.onLine,
  getMD5String: md5,
  getPreference: (key) => preferences.get(key) ?? "",
  setPreference: (key, value) => void preferences.set(key, String(value)),
  setStatusAndNavigationBar() {},
  openBrowser(address) {
    if (/^https?:/.test(address)) location.assign(address);
  },
};

window.Platform ??= browser as Platform;
