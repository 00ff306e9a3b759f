// First: the modules below ask the native part for its addresses as they load.
import "./page/browser";
import "../../styles/tokens.css";
import { drawTemplate } from "../../core/markup/templates";
import { OnClickClippingCategory, ReportVideo, VideoActionsManager } from "./actions/actions";
import {
  AddtoPlaylist,
  addto_playlist_popup,
  OnCreatePlaylist,
  OnPlaylistSelection,
  OnSaveNewPlaylist,
} from "./actions/playlists";
import { AudioPlayerManager } from "./audioplayer";
import { PlayerBarManager } from "./bar/bar";
import { buttonsConfig, pagecounts, titleConfig } from "./bar/config";
import { VantoriaPlayerConfig } from "./flash/configuration";
import { IndexItemManager, TranscriptItemManager } from "./items/admin";
import { VideoTranscript } from "./items/transcript";
import { VideoIndex } from "./items/videoindex";
import { initPlayerInOfflineMode, setPlayerBarPos, showvideo, testvideo } from "./offline";
import { getCookie, setPlatformCookies } from "./page/cookies";
import { login_popup } from "./page/dialog";
import { send_ajx, vesk_url } from "./page/requests";
import { KitManager } from "./player/manager";
import { showPlayer } from "./player/showplayer";
import { YoutubePlayerConfig } from "./youtube/youtubeplayer";
import "./kit.css";

// Imports are evaluated before this line wherever they stand, so the kit's modules have loaded by
// now, while the names below are not on window yet. A page script can use those names only after
// this module has run. Among them pagecounts is the result of a single call made here, so it is
// worked out once at load; the functions and managers are handed over as they are.
setPlatformCookies();

/** What a portal page's own scripts call. */
Object.assign(window, {
  PlayerManager: KitManager,
  showPlayer,
  PlayerBarManager,
  buttonsConfig,
  titleConfig,
  pagecounts: pagecounts(),
  VideoIndex,
  VideoTranscript,
  IndexItemManager,
  TranscriptItemManager,
  VideoActionsManager,
  AddtoPlaylist,
  OnPlaylistSelection,
  OnCreatePlaylist,
  OnSaveNewPlaylist,
  addto_playlist_popup,
  OnClickClippingCategory,
  ReportVideo,
  VantoriaPlayerConfig,
  YoutubePlayerConfig,
  AudioPlayerManager,
  initPlayerInOfflineMode,
  showvideo,
  setPlayerBarPos,
  // Adapts the template to page scripts, which pass the element first and the address as a plain
  // string.
  showTestVideo: (element: Element, videourl: string) => drawTemplate(testvideo({ videourl }), element),
  getCookie,
  login_popup,
  send_ajx,
  vesk_url,
});
