import type { StandInDevice } from "..";
import { PORTAL } from "../portal/origin";

/** The page's own requests to the portal and the sites meet the same network as those of the native part. */
export function connectPage(device: StandInDevice) {
  const { fetch } = window;
  window.fetch = (input, init) => {
    const url = input instanceof Request ? input.url : String(input);
    if (url.startsWith(PORTAL) && !device.phone.getNetworkState())
      return Promise.reject(new TypeError("Failed to fetch"));
    if (!url.startsWith(`${PORTAL}/api/`) || !device.isSiteSilent) return fetch(input, init);
    const { signal } = init ?? {};
    return new Promise((_, reject) => signal?.addEventListener("abort", () => reject(signal.reason)));
  };
}
