import { md5 } from "../../../core/md5";
import type { AsyncTask, Platform } from "../../../native";
import { getAjxResponse } from "./requests";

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
  /** The player only reads: the portal's time. */
  async makeAsyncTaskCall(task) {
    const { url, callback }: AsyncTask = JSON.parse(task);
    const data = await getAjxResponse(url);
    Reflect.get(window, callback)({ status: data === undefined ? 400 : 200, data });
  },
  openBrowser(address) {
    if (/^https?:/.test(address)) location.assign(address);
  },
};

window.Platform ??= browser as Platform;
