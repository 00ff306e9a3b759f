import { makeAsyncTaskCall } from "./portal";
import { list, number, record } from "./shape";

/** Milliseconds that the portal's clock is ahead of the device's; 0 until it has been measured. */
let SERVER_CLIENT_OFFSET = 0;

export function setServerClientOffset(milliseconds: number): void {
  SERVER_CLIENT_OFFSET = milliseconds;
}

/** The portal's time in milliseconds, as far as it is known. */
export function getSyncedServerTime(): number {
  return Date.now() + SERVER_CLIENT_OFFSET;
}

/** How far the portal's clock is ahead. The page's clock gives t0 and t3, the portal's t1 and t2. */
function ntp(t0: number, t1: number, t2: number, t3: number) {
  return { roundtripdelay: t3 - t0 - (t2 - t1), offset: (t1 - t0 + (t2 - t3)) / 2 };
}

/** Measures the offset with one request. The portal tells whole seconds, so it is exact to about one. */
async function getServerClientOffset(): Promise<number | undefined> {
  const sent = Date.now();
  const time = await getPortalTime();
  if (!time) return undefined;
  const portal = 1000 * time;
  return Math.round(ntp(sent, portal, portal, Date.now()).offset);
}

/** The portal's time in Unix seconds; nothing when it doesn't tell. */
export async function getPortalTime(): Promise<number | undefined> {
  const { status, data } = await makeAsyncTaskCall(
    "get",
    "/api/gettime",
    {},
    "",
    list(record({ time: number })),
  );
  return status === 200 ? data?.[0]?.time || undefined : undefined;
}

/** Measures the offset anew, then goes on in any case; without an answer the last one stays. */
export async function generateSeverClientOffset(callback?: () => void): Promise<void> {
  const offset = await getServerClientOffset();
  if (offset !== undefined) setServerClientOffset(offset);
  callback?.();
}
