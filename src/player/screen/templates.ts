/*
 * Builds the markup of the lecture screen and of what opens over it. The templates keep no state:
 * callers hand in data and callbacks, and draw again with new arguments when something changes. An
 * optional callback that is left out takes its button or entry away too.
 */
import { html, nothing } from "lit-html";
import { iconButton } from "../../core/markup/icons";
import { getPositionText } from "../../core/markup/text";
import { platform } from "../../native";
import type { VideoIndex } from "../../services/content/resource";
import { handleBackClick } from "../../shell/frame/back/back";
import { entry } from "../../shell/frame/menus/rightmenu";
import "./screen.css";

/**
 * Takes a live element rather than markup. Drawing again with the same element leaves it in place,
 * so its video isn't rebuilt.
 */
export const resource = (player: Element) => html`<section id="lecture">${player}</section>`;

interface OverlayData {
  title: string;
  /** Given for a lecture that is one of a list. */
  move?: (step: 1 | -1) => void;
  /** Given for a lecture that has an index. */
  openIndex?: () => void;
  openMenu?: () => void;
}

/**
 * `move` decides on both list buttons at once and gets -1 for the previous lecture, 1 for the
 * next.
 */
export const titleoverlay = ({ title, move, openIndex, openMenu }: OverlayData) => html`
  <header id="title-overlay-wrapper" class="bar">
    ${iconButton("res-back-icon", "back", "Back", handleBackClick)}
    <h1 id="title-overlay-inner">${title}</h1>
    ${openIndex ? iconButton("index-menu-icon", "menu", "Index", openIndex) : nothing}
    ${move ? iconButton("res-prev-icon", "previous", "Previous", () => move(-1)) : nothing}
    ${move ? iconButton("res-next-icon", "next", "Next", () => move(1)) : nothing}
    ${openMenu ? iconButton("video-menu-icon", "more", "More", openMenu) : nothing}
  </header>`;

/** Notes can be taken once the lecture plays. */
export const menu = (isPlaying: boolean, takeNotes: () => void, openIndex?: () => void) => html`
  ${entry("right-menu-notes", "Take Notes", takeNotes, !isPlaying)}
  ${openIndex ? entry("right-menu-index", "Index", openIndex, !isPlaying) : nothing}
  ${entry("video-right-menu-report", "Report Issue", () => platform.reportIssue())}`;

/**
 * "Done" has no type and therefore submits the form. `save` must prevent the default, or the
 * browser would navigate away from the page.
 */
export const notes = (save: (event: Event) => void, close: () => void) => html`
  <form @submit=${save}>
    <header class="bar">
      ${iconButton("notes_close", "close", "Close", close)}
      <h1>Take Notes</h1>
      <button id="notes_submit" class="button">Done</button>
    </header>
    <textarea id="notes_text" aria-label="Note"></textarea>
  </form>`;

/**
 * `start_duration` is both the label, as formatted text, and the raw value given to `open`, which
 * openIndex passes to seekVideo.
 */
export const videoindex = (
  items: VideoIndex["items"],
  open: (start: number) => void,
  close: () => void,
) => html`
  <header class="bar">
    ${iconButton("index-close", "close", "Close", close)}
    <h1>Index</h1>
  </header>
  <ol>
    ${items.map(
      ({ title, start_duration }) => html`
        <li class="row">
          <button type="button" class="grow index_item" @click=${() => open(start_duration)}>
            <span class="text">${title}</span><span class="soft">${getPositionText(start_duration)}</span>
          </button>
        </li>`,
    )}
  </ol>`;
