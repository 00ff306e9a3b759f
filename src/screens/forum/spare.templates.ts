/*
 * Lays out a filter, with subjects under their group's title and priced chapters below, and a
 * confirmation of a submitted question. Data and actions come from the caller, and nothing is
 * remembered here.
 */
import { html } from "lit-html";
import { button } from "../../core/dialogs";
import { icon, iconButton } from "../../core/markup/icons";
import { subjectPicture } from "../store/catalogue/parts.templates";
import "./list/forumtopics.css";
import "./post/form.css";

// Layouts that the forum keeps in store. No screen draws them.

interface Titled {
  title: string;
}

/**
 * `apply` is declared without parameters, so it isn't told what is ticked. The chapter boxes can
 * be found by the name `chapter`, with the `nid` as their value.
 */
interface PricedFilter {
  groups: (Titled & { subjects: Titled[] })[];
  chapters: (Titled & { nid: string; price: string })[];
  close(): void;
  clear(): void;
  apply(): void;
}

/** The filter with the subjects' pictures and the chapters' prices. */
export const askanexpert_filter = ({ groups, chapters, close, clear, apply }: PricedFilter) => html`
  <div class="bar">
    ${iconButton("filter_cancel", "close", "Cancel", close)}
    <h2>FILTER</h2>
    <button type="button" class="button quiet" @click=${clear}>CLEAR</button>
    <button type="button" class="button quiet" @click=${apply}>APPLY</button>
  </div>
  <div class="filter_choices">
    ${groups.map(
      ({ title, subjects }) => html`
        <h3>${title}</h3>
        ${subjects.map(({ title }) => html`<p class="forum_line">${subjectPicture(title)}${title}</p>`)}`,
    )}
    ${chapters.length ? pricedChapters(chapters) : html`<p class="notice">No Chapters</p>`}
  </div>`;

/**
 * Used for one chapter or more, as an empty list gets a notice instead. The price is a text and is
 * printed as it comes. SELECT ALL has no name, which keeps it apart from the chapter boxes.
 */
const pricedChapters = (chapters: PricedFilter["chapters"]) => html`
  <label class="choice"><input type="checkbox" />SELECT ALL</label>
  ${chapters.map(
    ({ nid, title, price }) => html`
      <label class="choice">
        <input type="checkbox" name="chapter" value=${nid} />${title} <b>₹ ${price}</b>${icon("cart")}${icon("chevron-right")}
      </label>`,
  )}`;

export const openforum_confirm = (ok: () => void) => html`
  <p class="forum_posted">${icon("downloaded")}Your question has been submitted to Dorvik discussion forum.</p>
  <h2>HAPPY LEARNING!</h2>
  ${button("OK", ok)}`;
