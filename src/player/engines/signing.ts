import { getSyncedServerTime } from "../../core/clock";
import { platform } from "../../native";

/** The portal hands out the list of a stream's pieces only to a request that is signed for its address and time. */
export function signed(address: string): { uri: string; headers: Record<string, string> } {
  const uri = address.includes("getplaylistm3u8") ? `${address}&signtype=2` : address;
  if (!uri.includes("gettsm3u8")) return { uri, headers: {} };
  const time = Math.round(getSyncedServerTime() / 1000);
  const path = uri.replace(/^.*\/\/[^/]*/, "");
  const digest = platform.getMD5String(encodeURIComponent(path) + time);
  return { uri, headers: { "corvane-auth": `${time}-${digest}` } };
}
