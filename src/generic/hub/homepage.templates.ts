/*
 * Draws the parts of the hub from plain data and holds no state. Taps on tiles and menu entries
 * hand the whole entry to the run function that the caller passes in, so what an entry does is
 * decided outside.
 */
import { html, nothing } from "lit-html";
import { drawings, type IconName, icon } from "../../core/markup/icons";
import type { Entry } from "../config/entries";
import "./homepage.css";

type Run = (entry: Entry) => void;

/**
 * A source that is a key of drawings becomes an icon; anything else is taken as the address of an
 * image. That lets a build's own entries bring picture files.
 */
const picture = (source: string) =>
  source in drawings ? icon(source as IconName) : html`<img class="icon" src=${source} alt="" />`;

export const homepage = (data: { top: unknown; tiles: Entry[]; run: Run; enrol?: () => void }) => html`
  <main class="page narrow hub">
    ${data.top}
    <ul class="hub_tiles">${data.tiles.map((entry) => tile(entry, data.run))}</ul>
    ${data.enrol && html`<button type="button" class="button accent" @click=${data.enrol}>Course Enrollment</button>`}
  </main>`;

/**
 * With nothing, lit leaves the style attribute out; undefined would leave an empty one.
 */
const tile = (entry: Entry, run: Run) => html`
  <li id=${entry.id}>
    <button type="button" class="card" style=${entry.style ?? nothing} @click=${() => run(entry)}>
      ${picture(entry.icon)}${entry.text}
    </button>
  </li>`;

export const homeVideo = (poster: string, play: () => void) => html`
  <div id="homepage_video">
    <button type="button" aria-label="Play the video" @click=${play}>
      ${poster ? html`<img src=${poster} alt="" />` : nothing}${icon("play")}
    </button>
  </div>`;

/**
 * The colour reaches the stylesheet as the custom property --pressed.
 */
export const sideMenu = (entries: Entry[], run: Run, colour: string) => html`
  <div class="hub_menu" style="--pressed: ${colour}">
    <button type="button" class="icon_button" aria-label="Close">${icon("close")}</button>
    ${entries.map(
      (entry) => html`
        <button type="button" id=${entry.id} class="menu_entry" @click=${() => run(entry)}>
          ${picture(entry.icon)}${entry.text}
        </button>`,
    )}
  </div>`;

export const logo = (name: string) =>
  html`<img id="title_image" src="../images/homepage_top_logo.png" alt=${name} />`;
