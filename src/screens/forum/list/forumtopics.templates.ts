/*
 * Holds the markup of the question list: its tabs, header signs, sort sheet and cards.
 * forum_questions draws the frame with an empty renderqun_wrapper, which the view fills page by
 * page with the cards from renderforumquestions. The ids in that frame are a contract with other
 * code: the banner is measured by forum_banner, and paging looks for forum_loader and forum_end.
 */
import { html } from "lit-html";
import { EXPERT_ANSWER, EXPERT_TITLE } from "../../../config/forum";
import { icon, iconButton } from "../../../core/markup/icons";
import { notice } from "../../../core/markup/notice";
import { roundButton } from "../../../core/markup/roundbutton";
import { hasExpertMark } from "../../../services/forum/thread";
import { avatar, postAge } from "../../../widgets/forum/author";
import { postBody, questionTitle } from "../../../widgets/forum/body";
import type { Mode } from "../state";
import { expertBadge, questionPath } from "../templates";
import type { Card } from "./cards";

/**
 * The mode is compared with the view's current one to mark the selected tab, and it is what
 * chooseMode receives.
 */
const TABS: [Mode, id: string, label: string][] = [
  ["All Questions", "select-allquestions", "ALL QUESTIONS"],
  ["My Questions", "select-myquestions", "MY QUESTIONS"],
  ["Expert Answered Questions", "select-expertansquestions", `${EXPERT_TITLE} ANSWERED`],
];

/**
 * Object.entries turns the keys into strings in ascending order, so "OLDEST TO NEWEST " is passed
 * on as "3".
 */
const ORDERS = { 1: "POPULARITY", 2: "NEWEST TO OLDEST", 3: "OLDEST TO NEWEST " };

/**
 * Without a filter callback the second expression is undefined, for which lit-html draws nothing.
 */
export const listSigns = (sort: () => void, filter?: () => void) => html`
  ${iconButton("forum_sort", "sort", "Sort", sort)}${filter && iconButton("forum_filter", "filter", "Filter", filter)}`;

export const askanexpert_sort = (choose: (order: string) => void) => html`
  <h2>SORT BY</h2>
  ${Object.entries(ORDERS).map(
    ([order, label]) => html`<button type="button" @click=${() => choose(order)}>${label}</button>`,
  )}`;

export const forum_questions = (data: {
  mode: Mode;
  chooseMode: (mode: Mode) => void;
  ask: () => void;
}) => html`
  <div id="askanexpert_wrapper">
    <div id="forum_banner">${icon("ask")}<p>ASK AN EXPERT</p></div>
    <div class="tabs" role="tablist">
      ${TABS.map(
        ([mode, id, label]) => html`
          <button type="button" role="tab" id=${id} aria-selected=${mode === data.mode}
            @click=${() => data.chooseMode(mode)}>${label}</button>`,
      )}
    </div>
    <div class="page lists with_floating">
      <div id="renderqun_wrapper" class="cards"></div>
      <span id="forum_loader" class="sync_rotate">${icon("refresh")}</span>
      <div id="forum_end"></div>
    </div>
    ${roundButton({ label: "Ask a question", sign: "edit" }, data.ask)}
  </div>`;

export const noQuestions = notice("ask", "No Questions.");

export function renderforumquestions(card: Card, open: () => void, openAnswers: () => void) {
  // The badge lies inside the clickable article. If the click went on to it, the comments would
  // open as well as the expert answers.
  const onlyAnswers = (event: Event) => {
    event.stopPropagation();
    openAnswers();
  };
  // The count's button has no handler: it is the card's own for a keyboard or a screen reader.
  return html`
    <article class="card forum_card" data-nid=${card.nid} @click=${open}>
      ${questionPath(card)}
      <div class="excerpt">${postBody(questionTitle(card.body), "none")}</div>
      <p class="forum_line soft">${avatar(card)}${postAge(card.created_date)} by ${card.username}</p>
      <div class="forum_actions">
        <button type="button" class="forum_line soft" aria-label="${card.comments.length} comments">
          ${icon("comment")}${card.comments.length}
        </button>
        ${card.comments.some(hasExpertMark) ? expertBadge(EXPERT_ANSWER, onlyAnswers) : ""}
      </div>
    </article>`;
}
