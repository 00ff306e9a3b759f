/*
 * Draws the buttons, the bar and the menus over a picture, and the overlay of a player that can't
 * go on. The values come in as one snapshot of the playback, and what the student does leaves
 * through callbacks, so a change shows only when the caller draws again. As the student also
 * changes the inputs directly, `live` compares with what an element holds now instead of what was
 * last drawn.
 */
import { html, nothing } from "lit-html";
import { live } from "lit-html/directives/live.js";
import { icon } from "../../core/markup/icons";
import { getVideoDurationFromSeconds } from "../../core/time/dates";
import type { Marker } from "../adapter";

/**
 * A speed that isn't in this list leaves no option marked as selected.
 */
const SPEEDS = [1, 1.25, 1.5, 1.75, 2];

/** What the controls show. */
export interface Playback {
  /** True while it waits to play, too. */
  isPlaying: boolean;
  /**
   * The template doesn't read this; Controls.draw() makes it a class of the element around, and
   * keeps the controls from fading meanwhile.
   */
  isWaiting: boolean;
  isSeeking: boolean;
  /**
   * In seconds, like the length. While the knob is held, Controls passes the held second instead.
   */
  position: number;
  length: number;
  /** The second up to which it is loaded. */
  buffered: number;
  speed: number;
  /** The resolution that plays, and those to choose from. */
  resolution: string;
  resolutions: readonly string[];
}

interface ControlsData extends Playback {
  markers: readonly Marker[];
  toggle: () => void;
  skip: (seconds: number) => void;
  /** The knob is held at that second. Let go where it was taken, it raises no "change". */
  hold: (position: number) => void;
  /**
   * One drag can call this twice, by "pointerup" and by "change", so a second call must do
   * nothing.
   */
  release: () => void;
  changeSpeed: (speed: number) => void;
  changeResolution: (resolution: string) => void;
}

const chosen = ({ target }: Event) => (target as HTMLInputElement | HTMLSelectElement).value;

/**
 * The bar gets its shares as fractions: second 30 of 120 gives 0.25, and `|| 0` replaces the NaN
 * of 0 / 0. `max` has to stand before `.value`, since a range cuts a value down to the maximum it
 * has at that moment, which is 100 by default. The value is a whole number in a string because
 * that is the form in which the input returns it to `live`.
 */
export const controls = (data: ControlsData) => html`
  <div class="player_actions">
    <button type="button" class="skip_backward" aria-label="Back 10 seconds" @click=${() => data.skip(-10)}>
      ${icon("replay10")}
    </button>
    <button type="button" class="player_toggle" aria-label=${data.isPlaying ? "Pause" : "Play"} @click=${data.toggle}>
      ${icon(data.isPlaying ? "pause" : "play")}
    </button>
    <button type="button" class="skip_forward" aria-label="Forward 10 seconds" @click=${() => data.skip(10)}>
      ${icon("forward10")}
    </button>
  </div>
  <div class="player_bar">
    <span>${getVideoDurationFromSeconds(data.position)}</span>
    <div
      class="player_progress"
      style="--played: ${data.position / data.length || 0}; --buffered: ${data.buffered / data.length || 0}"
    >
      <input
        type="range"
        aria-label="Position"
        aria-valuetext=${getVideoDurationFromSeconds(data.position)}
        max=${data.length}
        .value=${live(String(Math.floor(data.position)))}
        @input=${(event: Event) => data.hold(Number(chosen(event)))}
        @change=${data.release}
        @pointerup=${data.release}
        @pointercancel=${data.release}
      >
      ${data.markers.map(
        ({ time, text = "", class: name = "" }) =>
          html`<i class="player_marker ${name}" title=${text} style="--time: ${time / data.length || 0}"></i>`,
      )}
    </div>
    <span>${getVideoDurationFromSeconds(data.length)}</span>
    <select aria-label="Speed" @change=${(event: Event) => data.changeSpeed(Number(chosen(event)))}>
      ${SPEEDS.map((speed) => html`<option value=${speed} .selected=${live(speed === data.speed)}>${speed}×</option>`)}
    </select>
    ${
      data.resolutions.length > 1
        ? html`
          <select aria-label="Resolution" @change=${(event: Event) => data.changeResolution(chosen(event))}>
            ${data.resolutions.map(
              (resolution) => html`
                <option value=${resolution} .selected=${live(resolution === data.resolution)}>${resolution}p</option>`,
            )}
          </select>`
        : ""
    }
  </div>`;

export const playererror = (retry: () => void, isLocal: boolean) => html`
  <button type="button" id="player_error_overlay" @click=${retry}>
    ${isLocal ? nothing : checkInternet}
    <span>Tap to retry</span>
  </button>`;

/**
 * Taking the class away when the animation ends lets the next tap without a network add it again
 * and so restart the shaking.
 */
const checkInternet = html`
  <span id="internet_check" @animationend=${({ target }: Event) => (target as Element).removeAttribute("class")}>
    Please check your internet connection
  </span>`;
