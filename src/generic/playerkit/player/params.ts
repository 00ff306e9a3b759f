import type { BreakSchedule } from "../../../services/catalogue/records";

type Switch = boolean | number | string;

/** What a page says about the video that it loads. */
export interface PlayerParams {
  source: "upload" | "youtube";
  playerId: string;
  /** Addresses by resolution, a live stream's by its type, one address, or the id of a YouTube video. */
  playerUrl: string | Record<string, string | null>;
  /** The type of the stream. */
  activePlayer?: "http" | "rtmp" | "rtmpe" | "live";
  defaultFormat?: string;
  width?: number;
  height?: number;
  playVideo?: Switch;
  /** The second to begin at. */
  time?: number | string;
  controlbar?: Switch;
  fs?: Switch;
  disableplayerclick?: Switch;
  showSpeedSelection?: boolean;
  adSettings?: string | null;
  adTag?: string;
  nid?: string;
  /** Its place in the page's playlist. */
  index?: number;
}

export interface BreakParams {
  breaks?: BreakSchedule | "" | null;
}

export const constants = {
  /** The quality menu lies inside the player. */
  embedResChange: true,
  noAds: true,
  enableAdAllVideos: false,
  noBreaks: false,
  video_menu_url: "session",
};

/** The element of a video that has failed to load. */
export const ERROR_PLAYER = "hesmoplayer_error";

export const isOn = (value?: Switch) => ["1", "true"].includes(String(value));

export const hasControlBar = ({ controlbar = 1 }: PlayerParams) => isOn(controlbar);

/** The addresses that there are, the lowest resolution first. */
export function addressesOf({ playerUrl, defaultFormat = "" }: PlayerParams): Record<string, string> {
  if (typeof playerUrl === "string") return { [defaultFormat]: playerUrl };
  return Object.fromEntries(Object.entries(playerUrl).flatMap(([label, url]) => (url ? [[label, url]] : [])));
}

/** The parameters without empty resolutions, and with a default that has an address. */
export function cleaned(params: PlayerParams): PlayerParams {
  if (typeof params.playerUrl === "string") return { ...params };
  const playerUrl = addressesOf(params);
  const { defaultFormat = "" } = params;
  return {
    ...params,
    playerUrl,
    defaultFormat: playerUrl[defaultFormat] ? defaultFormat : Object.keys(playerUrl)[0],
  };
}
