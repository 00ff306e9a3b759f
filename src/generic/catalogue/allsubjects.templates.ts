import { html, nothing } from "lit-html";
import { dropPicture } from "../../core/dom/handlers";
import { icon } from "../../core/markup/icons";
import type { Group } from "../../services/catalogue/records";
import { OBJECT_CATEGORY, OBJECT_COURSE_TITLE } from "../config/constants";
import { downloadAllButton } from "../downloads/counters";
import { labelOf } from "../groups/groups";
import type { Tile } from "./subjectlist";
import "./allsubjects.css";

interface Tiles {
  tiles: Tile[];
  /** One tile to a row, its picture uncropped. */
  isWide: boolean;
  open(tile: Tile, element: Element): void;
  download?(tile: Tile): void;
}

export const selection_wrapper = (groups: Group[], active: string, choose: (nid: string) => void) => html`
  <div id="selection_wrapper" class="tabs group_tabs groups_selection" role="tablist">
    ${groups.map(
      (group) => html`
        <button type="button" role="tab" id="group_${group.nid}" aria-selected=${group.nid === active}
          @click=${() => choose(group.nid)}>
          ${labelOf(group)}
        </button>`,
    )}
  </div>`;

export const categories = (data: Tiles) => html`
  <main id="categories_content_wrapper" class="page">
    <div class="${data.isWide ? "cards" : "grid"} category-items">
      ${data.tiles.map((tile) => categoriesitem(tile, data))}
    </div>
  </main>`;

const categoriesitem = (tile: Tile, { open, download }: Tiles) => html`
  <div id="category_${tile.nid}" class="card subject_tile">
    <button type="button" class="category" @click=${(event: Event) => open(tile, event.currentTarget as Element)}>
      <span id="image_wrapper_${tile.nid}" class="subject_poster">
        <img src=${tile.posterpath} alt="" loading="lazy" @error=${dropPicture} />
        ${tile.isLocked ? html`<span class="mark lock_icon" role="img" aria-label="Locked">${icon("lock")}</span>` : nothing}
      </span>
      <span class="subject_title">${tile.title}</span>
      <span class="subject_courses_length soft">${tile.courseslength} ${OBJECT_COURSE_TITLE}[s]</span>
    </button>
    ${download && tile.courseslength && !tile.isLocked ? downloadAllButton(OBJECT_CATEGORY, tile, () => download(tile)) : nothing}
  </div>`;

export const noSubjects = (text: string, buy?: () => void) => html`
  <section class="notice">
    ${icon("book")}
    <p id="no-subscription-text">${text}</p>
    ${buy && html`<button type="button" class="button accent buynow_image" @click=${buy}>Buy Now</button>`}
  </section>`;
