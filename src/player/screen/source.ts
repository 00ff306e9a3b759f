import { RESOURCE_ONLINE_FORMAT } from "../../config/constants";
import type { PlayMode } from "../../services/content/playback";

interface Source {
  /** Addresses by resolution. */
  playerUrl: Record<string, string>;
  /** How the view history notes it: 1 for the portal's stream. */
  viewmode: 0 | 1;
}

/**
 * What the player gets. The gate has left the stream's renditions; without them the address leads to one. An audio
 * lesson that names a single rendition plays only that.
 */
export function sourceOf(
  mode: PlayMode,
  address: string,
  renditions: Record<string, string> = {},
  only = "",
): Source {
  const single = { [RESOURCE_ONLINE_FORMAT]: address };
  if (mode !== "online") return { playerUrl: single, viewmode: 0 };
  if (renditions[only]) return { playerUrl: { [only]: renditions[only] }, viewmode: 0 };
  return { playerUrl: Object.keys(renditions).length ? renditions : single, viewmode: 1 };
}
