/*
 * Turns prepared chapter entries into the rows of a list, or into a message when there are none.
 * The rows hold no logic of their own: a press goes back to the entry's open or download function,
 * and the style decides how counts and completion appear.
 */
import { html, nothing } from "lit-html";
import { dropPicture } from "../../../core/dom/handlers";
import { icon } from "../../../core/markup/icons";
import { safeHtml } from "../../../core/markup/safehtml";
import { noSubjects } from "../../catalogue/allsubjects.templates";
import { OBJECT_COURSE } from "../../config/constants";
import { USER_SUBSCRIPTION_ERROR } from "../../config/messages";
import { downloadAllButton } from "../../downloads/counters";
import "./chapterlist.css";

/**
 * Values are fixed when the list is built. isDisabled only changes the row's look; its button
 * stays pressable, and open checks the card again.
 */
export interface ChapterEntry {
  nid: string;
  title: string;
  topicscount: number;
  posterpath: string;
  /**
   * Expected between 0 and 100, as the bar's maximum is 100.
   */
  percent: number;
  /** It lies on another memory card. */
  isDisabled: boolean;
  /**
   * Receives the row's button, even when the press lands on the picture or text inside it.
   */
  open(row: Element): unknown;
  /**
   * Left out when there is nothing to download, and the row then has no download button.
   */
  download?(): void;
}

export interface ListStyle {
  hidesCounts?: boolean;
  /** The completion as a ring, not as a bar. */
  hasRings?: boolean;
}

export const courses = (chapters: ChapterEntry[], style: ListStyle) =>
  chapters.length
    ? html`<ol id="contentpanel" class="list columns">${chapters.map((chapter) => courseitem(chapter, style))}</ol>`
    : noSubjects(USER_SUBSCRIPTION_ERROR());

/**
 * A ring replaces both the text and the bar: 40 gives either a ring with "40%", or "40% completed"
 * above a bar.
 */
const courseitem = (chapter: ChapterEntry, { hidesCounts, hasRings }: ListStyle) => html`
  <li id="course_${chapter.nid}" class="row chapter_row ${chapter.isDisabled ? "chapter_disabled" : "chapter_enabled"}">
    <button type="button" class="grow" @click=${(event: Event) => chapter.open(event.currentTarget as Element)}>
      <span class="chapter_poster">
        ${icon(chapter.isDisabled ? "lock" : "book")}
        ${chapter.isDisabled ? nothing : html`<img src=${chapter.posterpath} alt="" loading="lazy" @error=${dropPicture} />`}
      </span>
      <span class="text">
        <span class="course_title">${safeHtml(chapter.title, "text")}</span>
        <small>
          ${hidesCounts ? nothing : html`<span class="topics-count">${chapter.topicscount} Topic[s]</span>`}
          ${hasRings ? nothing : html`<span id="completion_per_wrapper_${chapter.nid}">${chapter.percent}% completed</span>`}
        </small>
        ${hasRings ? nothing : html`<progress max="100" value=${chapter.percent} aria-hidden="true"></progress>`}
      </span>
      ${hasRings ? html`<span class="ring" style="--percent: ${chapter.percent}">${chapter.percent}%</span>` : nothing}
    </button>
    ${chapter.download && downloadAllButton(OBJECT_COURSE, chapter, chapter.download)}
  </li>`;
