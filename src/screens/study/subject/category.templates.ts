/*
 * Draws a subject's chapters from data that the view has prepared: a band with picture and title,
 * then a numbered row for each chapter, or a notice when there are none. Every ring starts at 0%.
 * The view later renders `videoview` again into `course_circle_wrapper_` plus the chapter's id, so
 * that id has to stay the same on both sides.
 */
import { html, type TemplateResult } from "lit-html";
import { icon } from "../../../core/markup/icons";
import type { Lock } from "./chapterlock";

interface ChapterRow {
  nid: string;
  title: string;
  /** "12 Video[s]" and the like. */
  counts: string[];
  /**
   * Missing when the chapter can be opened.
   */
  lock?: Lock;
  open: (event: Event) => void;
}

interface ChapterListData {
  title: string;
  picture: string;
  /** The colour of the subject's marks. */
  color: string;
  chapters: ChapterRow[];
}

export const courses = ({ title, picture, color, chapters }: ChapterListData) => html`
  <header class="subject_band">
    <img class="subject_icon" src=${picture} alt="" />
    <p class="sub_title">${title}</p>
  </header>
  <div class="page lists">
    ${chapters.length ? html`<ol class="list columns" style="--ring: ${color}">${chapters.map(courseitem)}</ol>` : noChapters}
  </div>`;

/**
 * The index counts from 0, so the first row shows "1.". A locked row keeps its working button,
 * since the tap tells the student why it is locked.
 */
const courseitem = ({ nid, title, counts, lock, open }: ChapterRow, index: number) => html`
  <li class="row course ${classOf(lock)}" id="course_${nid}" nid=${nid}>
    <button type="button" class="grow" id="course_detail_wrapper_${nid}" @click=${open}>
      <span class="number">${index + 1}.</span>
      <span class="text">${title} <small>${counts.map((count) => html`<span>${count}</span> `)}</small></span>
      <span class="course_circle_wrapper video_wrapper" id="course_circle_wrapper_${nid}">${videoview(0)}</span>
      ${icon(lock ? "lock" : "chevron-right")}
    </button>
  </li>`;

/** How much of a chapter the student has viewed. */
export const videoview = (percent: number): TemplateResult => html`
  <span class="video_top_header_dashboard_wrapper ring ${percent ? "" : "course_circle"}" style="--percent: ${percent}">${percent}%</span>`;

const noChapters = html`
  <section class="notice">
    ${icon("book")}
    <h2>No chapters yet</h2>
    <p>New chapters show here as soon as they are on your device.</p>
  </section>`;

/**
 * An unsubscribed chapter gets both classes, so rules for disabled rows reach it too.
 */
function classOf(lock?: Lock): string {
  if (!lock) return "chapter_enabled";
  return lock === "unsubscribed" ? "chapter_disabled unsubscribed" : "chapter_disabled";
}
