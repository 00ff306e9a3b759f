import { getSyncedServerTime } from "../../core/clock";
import { platform } from "../../native";

export interface StreamRequest {
  uri: string;
  headers?: Record<string, string>;
}

/** The portal hands out the list of a stream's segments only to a request that is signed for its address and time. */
export function signed(request: StreamRequest): StreamRequest {
  const uri = request.uri.includes("getplaylistm3u8") ? `${request.uri}&signtype=2` : request.uri;
  if (!uri.includes("gettsm3u8")) return { ...request, uri };
  const time = Math.round(getSyncedServerTime() / 1000);
  const path = uri.replace(/^.*\/\/[^/]*/, "");
  const digest = platform.getMD5String(encodeURIComponent(path) + time);
  return { ...request, uri, headers: { ...request.headers, "corvane-auth": `${time}-${digest}` } };
}
