/*
 * Turns the player's parameters into the plain objects that the Flash component is embedded with:
 * a clip, a playlist and a set of plug-ins. The clip is made first, because its provider and URL
 * resolvers decide some of the plug-ins. A change of resolution needs a new clip alone, so that
 * step can also be called by itself. The key and the cloud address come from one shared settings
 * object that is read at each build, so the page has to initialize it before a player opens.
 */
import { pageGlobals } from "../page/globals";
import { addressesOf, constants, type PlayerParams } from "../player/params";

export const VantoriaPlayerConfig = {
  settings: { cloudUrl: "", playerKey: "", playerLogo: "", playerLogoUrl: "" },
  // Replaces the settings as a whole. A configuration that is already built keeps the old values,
  // since it holds copies of the strings.
  initialize(settings: { cloudUrl: string; playerKey: string; playerLogo: string; playerLogoUrl: string }) {
    VantoriaPlayerConfig.settings = settings;
  },
};

/** Kilobits a second. */
const BITRATES: Record<string, number> = { 240: 800, 480: 1200, 720: 1600, 1080: 2000 };
const CONTROLS = ["pause", "play", "menu", "scrubber", "volume", "mute", "time", "fullscreen"];

export type Clip = ReturnType<typeof clipOf>;
export type Configuration = ReturnType<typeof configurationOf>;

/**
 * With no static server set, the address starts at the root of the page's own host, as in
 * /libraries/flashplayer/player.swf.
 */
export const componentFile = (name: string) =>
  `${pageGlobals.static_server ?? ""}/libraries/flashplayer/${name}.swf`;
export const qualityTooltip = (label = "") => `Change quality (playing: ${label})`;
/**
 * The ban on adverts wins over both reasons to show them. The player asks this too when the
 * component starts: if its answer differed from the plug-ins loaded here, it would take the
 * video's own start for an advert.
 */
export const hasAdverts = ({ adSettings }: PlayerParams) =>
  !constants.noAds && (adSettings === "default" || constants.enableAdAllVideos);

/**
 * A choice of quality needs a set of addresses. Once a resolution change has put a single string
 * into playerUrl, this turns false and the clip has no bitrates.
 */
const hasMenu = ({ activePlayer, playerUrl }: PlayerParams) =>
  constants.embedResChange && activePlayer !== "live" && typeof playerUrl !== "string";

function bitratesOf(params: PlayerParams) {
  if (!hasMenu(params)) return [];
  const addresses = addressesOf(params);
  const choices = Object.entries(addresses).map(([label, url]) => ({
    url: params.activePlayer === "http" ? escape(url) : url,
    bitrate: BITRATES[label],
    label,
  }));
  const url = addresses[params.defaultFormat ?? ""];
  // With addresses for 480 and 720 and the default 720, the list is auto at 0, 480 at 1200 and 720
  // at 1600. If the default format has no address, there is no auto entry.
  return url ? [{ url, bitrate: 0, label: "auto", isDefault: true }, ...choices] : choices;
}

function streamOf(params: PlayerParams) {
  const { activePlayer, defaultFormat = "" } = params;
  const addresses = addressesOf(params);
  // The empty array lets the destructuring work when there are no addresses; the live type is then
  // undefined and the address empty.
  const [liveType, first = ""] = Object.entries(addresses)[0] ?? [];
  const url = addresses[defaultFormat] ?? first;
  if (activePlayer === "rtmp" || activePlayer === "rtmpe") {
    // Decoded here because the playlist encodes it again: a%20b would otherwise end up as a%2520b.
    // Malformed percent signs make this throw.
    return { provider: activePlayer, url: decodeURIComponent(url), urlResolvers: ["bwcheck", "brselect"] };
  }
  if (activePlayer !== "live") return { provider: "pseudostream", url, urlResolvers: ["brselect"] };
  // For a live stream the key of the first address picks the provider, and the default format
  // plays no part. Any key but rtmp, or no address at all, falls through to HTTP streaming.
  if (liveType === "rtmp") return { provider: "rtmplive", url: first, urlResolvers: [] };
  return { provider: "livehttpstreaming", url: first, urlResolvers: ["f4m"] };
}

export function clipOf(params: PlayerParams, hasBreaks: boolean) {
  const stream = streamOf(params);
  return {
    ...stream,
    autoPlay: true,
    autoBuffering: true,
    live: stream.provider === "rtmplive",
    scaling: hasBreaks ? "fit" : "scale",
    bitrates: bitratesOf(params),
  };
}

export function configurationOf(params: PlayerParams, hasBreaks: boolean) {
  const clip = clipOf(params, hasBreaks);
  return {
    key: VantoriaPlayerConfig.settings.playerKey,
    canvas: { background: "#000000", gradient: "none" },
    clip,
    playlist: [encodeURI(clip.url)],
    plugins: pluginsOf(params, clip),
  };
}

function pluginsOf(params: PlayerParams, { provider, urlResolvers }: Clip) {
  const plugin = (name: string, settings: object = {}) => ({ url: componentFile(name), ...settings });
  const connection = (scheme: string) => `${scheme}://${VantoriaPlayerConfig.settings.cloudUrl}/cfx/st`;
  const tooltips = {
    buttons: true,
    menu: qualityTooltip(params.defaultFormat),
    fullscreen: "toggle fullscreen",
  };
  const bandwidth = { serverType: "fms", dynamic: true, checkBuffer: false, checkScreen: false };
  const speedBox = { width: 135, height: 30, bottom: 50, right: 15, hidden: true };
  // Spreading false or undefined adds no key, so a plug-in that isn't wanted is absent altogether.
  // Both rtmp and rtmpe load the same file and differ only in the scheme of their connection. The
  // backslash in the pseudostream query keeps the start placeholder as literal text for the
  // component to receive.
  return {
    controls: plugin("controls", { shown: CONTROLS, tooltips }),
    pseudostream: plugin("pseudostream", { queryString: escape(`&start=\${start}`) }),
    rtmp: plugin("rtmp", { connection: connection("rtmp") }),
    rtmpe: plugin("rtmp", { connection: connection("rtmpe") }),
    rtmplive: plugin("rtmp"),
    ...(hasMenu(params) && {
      menu: plugin("menu", { right: 10, items: [{ label: "quality:", enabled: false }] }),
      brselect: plugin("brselect", { menu: true }),
    }),
    ...(urlResolvers.some((name) => name === "bwcheck") && {
      bwcheck: plugin("bwcheck", { ...bandwidth, connection: connection("rtmp") }),
    }),
    ...(provider === "livehttpstreaming" && {
      f4m: plugin("f4m"),
      livehttpstreaming: plugin("httpstreaming"),
    }),
    ...(hasAdverts(params) && {
      vast: plugin("vast", { autoPlay: true, ads: pageGlobals.videoAdDefaultSettings }),
    }),
    ...(params.showSpeedSelection && {
      slowmotion: plugin("slowmotion", { serverType: "fms" }),
      speedIndicator: plugin("textbox", {
        ...speedBox,
        text: { align: "center", color: "#ffffff", size: 12 },
      }),
    }),
  };
}
