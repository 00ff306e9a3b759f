/*
 * Draws the player bar as a lit-html template from the state of a PlayerBar and of KitManager. It
 * keeps no state itself: the controls call methods of the bar, which change the state and draw
 * again. Each part passes through the page's button modes, which can leave it out or disable it;
 * the full screen button alone stands outside them. Slider values are fifths of a second, while
 * the bar reckons in seconds.
 */
import { html } from "lit-html";
import { live } from "lit-html/directives/live.js";
import { drawings } from "../../../core/markup/icons";
import { isAndroid, isIpad, pageGlobals } from "../page/globals";
import { KitManager } from "../player/manager";
import type { ButtonKey } from "./config";
import { barTime } from "./pages";
import type { PlayerBar } from "./playerbar";

/** The slider's steps in a second. */
const STEPS = 5;

/**
 * The body of the loudspeaker, shared by both volume drawings, which add waves or a cross.
 */
const speaker = "M4 9.5h3.5L12 5.5v13l-4.5-4H4z";
const DRAWINGS = {
  play: drawings.play,
  pause: drawings.pause,
  "volume-on": `${speaker}M15.5 9a4.2 4.2 0 0 1 0 6M18 6.3a8 8 0 0 1 0 11.4`,
  "volume-off": `${speaker}M16 9.5l5 5M21 9.5l-5 5`,
  transcript: "M3.5 5.5h17v13h-17zM7 11.5h3M13 11.5h4M7 15h6M16 15h1",
  again: drawings.refresh,
  "seek-first": drawings.previous,
  "seek-end": drawings.next,
  fullscreen: drawings.fullscreen,
  fullscreenexit: "M9 4v5H4M20 9h-5V4M15 20v-5h5M4 15h5v5",
};

const chosen = ({ target }: Event) => Number((target as HTMLInputElement).value);

export function playerbar(bar: PlayerBar) {
  const { modes, titles, page, pages, shownIndex } = bar;
  const { isFullscreen, volumeMuted } = KitManager;
  const isHandheld = isAndroid() || isIpad();
  const common = `playerbar-element ${isAndroid() ? "android" : ""} ${isIpad() ? "ipad" : ""}`;
  // "hide" draws nothing and "disable" draws the part with isOff set. A key without a mode is
  // drawn enabled.
  const part = (key: ButtonKey, draw: (isOff: boolean) => unknown) =>
    modes[key] === "hide" ? "" : draw(modes[key] === "disable");
  const button = (
    name: string,
    drawing: keyof typeof DRAWINGS,
    title: string,
    isOff: boolean,
    run: () => void,
  ) => html`
    <button
      type="button" title=${title} aria-label=${title} ?disabled=${isOff} @click=${run}
      class="${common} ${name} playerbar-icon-${drawing} ${isOff ? "disable-button" : "enable-button player-icon-hover"}"
    ><svg viewBox="0 0 24 24" aria-hidden="true"><path d=${DRAWINGS[drawing]}></path></svg></button>`;

  // Drawing and title show what a tap will do, not the current state. At the end of a page the
  // button is off, and the learner goes on by another control.
  const playToggle = (isOff: boolean) => {
    const action = bar.isPlaying ? "pause" : "play";
    return button("play-toggle", action, titles[`${action}buttontitle`], isOff || bar.hasEnded, () =>
      bar.playToggle(),
    );
  };
  // At 12.5 seconds the value is 62.5, rounded to 63; a release there gives 63 / 5 = 12.6 seconds.
  // Min and max come before the value, since the browser would clamp it to the limits of the
  // former page. live compares with the input's real value, which dragging changes without a draw.
  // A release can fire both change and pointerup; the second finds nothing held and does nothing.
  // The time shown counts from the page's start.
  const slider = (isOff: boolean) => html`
    <input
      type="range" class="${common} player-slider" aria-label="Position" ?disabled=${isOff}
      min=${STEPS * page.start} max=${STEPS * page.end} .value=${live(String(Math.round(STEPS * bar.position)))}
      @input=${(event: Event) => bar.hold(chosen(event) / STEPS)}
      @change=${() => bar.onPlayerbarSlideStop()} @pointerup=${() => bar.onPlayerbarSlideStop()}
    >
    <span class="${common} player-duration">${barTime(bar.position - page.start)}</span>`;
  const mute = (isOff: boolean) => {
    const state = volumeMuted ? "off" : "on";
    return button("mute-toggle", `volume-${state}`, titles[`volume${state}buttontitle`], isOff, () =>
      bar.muteToggle(),
    );
  };
  // Shows 0 while muted, whatever the volume is, and 100 while the player gives no volume.
  const volume = (isOff: boolean) => html`
    <input
      type="range" class="${common} volume-slider" aria-label="Volume" ?disabled=${isOff}
      .value=${String(volumeMuted ? 0 : (KitManager.getVolume() ?? 100))}
      @change=${(event: Event) => bar.onVolumeSlideStop(chosen(event))}
    >`;
  // Without a transcript element the button is drawn but disabled.
  const transcript = (isOff: boolean) => {
    const name = `transcript ${bar.transcript?.hidden === false ? "transcript-enabled" : ""}`;
    const title = titles.transcriptbuttontitle;
    return button(name, "transcript", title, isOff || !bar.transcript, () => bar.transcriptToggle());
  };
  const again = (isOff: boolean) =>
    button("play-again", "again", titles.playagainbuttontitle, isOff, () => bar.playIndex(shownIndex));
  // Depends on the page shown, which quick taps change only after their delay; the bar itself
  // stops the count at the first and last page.
  const previous = (isOff: boolean) =>
    button("prev", "seek-first", titles.previousbuttontitle, isOff || shownIndex === 0, () => bar.turn(-1));
  // The class flickercolor draws attention to the button when a page has ended and another
  // follows.
  const next = (isOff: boolean) => {
    const isLast = shownIndex === pages.length - 1;
    const name = `next ${bar.hasEnded && !isLast ? "flickercolor" : ""}`;
    return button(name, "seek-end", titles.nextbuttontitle, isOff || isLast, () => bar.turn(1));
  };
  const item = (index: number, isOff: boolean) => html`
    <button
      type="button" ?disabled=${isOff} @click=${() => bar.playIndex(index)}
      class="page-index-element page-index-element-${index} ${index === shownIndex ? "page-index-current" : ""}"
    >Page ${index + 1}</button>`;
  const list = (isOff: boolean) => html`
    <div class="page-index-display" ?hidden=${!bar.showsPageList}>${pages.map((_, index) => item(index, isOff))}</div>`;
  // Gives "Page 1 of 3". Without a number in pagecount the index plus one is used, and without
  // totalpages the number of pages.
  const place = [
    titles.pagenumberindicatortext,
    bar.pagecount[shownIndex] ?? shownIndex + 1,
    titles.pagenumberdelimitertext,
    titles.totalpages ?? pages.length,
  ];
  // The page list is nested in here, so hiding "pageindexdisplay" takes the list away too.
  const indicator = (isOff: boolean) => html`
    <div class="${common} page-count-display">
      <button
        type="button" class="page-count-text" aria-expanded=${bar.showsPageList} ?disabled=${isOff}
        @click=${() => bar.showPageIndex(!bar.showsPageList)}
      >${place.join(" ")}</button>
      ${part("pageindexselect", list)}
    </div>`;
  const screen = isFullscreen ? "fullscreenexit" : "fullscreen";
  // The button stays visible in these cases, but disabled.
  const cannotFill = isHandheld || !!pageGlobals.halvorne_browser;

  return html`
    <div class="player-bar-buttons">
      ${part("playpause", playToggle)}
      ${part("controlbar", slider)}
      ${isHandheld ? "" : [part("mute", mute), part("volumebar", volume)]}
      ${part("transcript", transcript)}
      ${part("playagain", again)}
      ${part("prev", previous)}
      ${part("pageindexdisplay", indicator)}
      ${part("next", next)}
      ${button("fullscreen-toggle", screen, titles[`${screen}title`], cannotFill, () => bar.fullScreenToggle())}
    </div>`;
}
