import { generateSeverClientOffset, getSyncedServerTime } from "../../core/clock";
import { pause } from "../../core/time/pause";
import { platform } from "../../native";

/** Milliseconds after which a stream is tried with the time as it was known. */
const PATIENCE = 5000;

/** The portal hands out the list of a stream's pieces only to a request that is signed for its address and time. */
export function signed(address: string): { uri: string; headers: Record<string, string> } {
  const uri = address.includes("getplaylistm3u8") ? `${address}&signtype=2` : address;
  if (!uri.includes("gettsm3u8")) return { uri, headers: {} };
  const time = Math.round(getSyncedServerTime() / 1000);
  const path = uri.replace(/^.*\/\/[^/]*/, "");
  const digest = platform.getMD5String(encodeURIComponent(path) + time);
  return { uri, headers: { "corvane-auth": `${time}-${digest}` } };
}

/** Before a stream that has failed is tried again: where the time is wrong, the portal refuses every signature. */
export const renewTime = () => Promise.race([generateSeverClientOffset(), pause(PATIENCE)]);
