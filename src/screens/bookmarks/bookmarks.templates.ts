/*
 * Holds the markup of the bookmarks screen and no state. The page is drawn with two empty
 * containers, which the view later fills by their ids, so the filters and the list can be redrawn
 * apart from each other.
 */
import { html, type TemplateResult } from "lit-html";
import { YOU_HAVE_NO_BOOKMARKS } from "../../config/messages";
import { icon } from "../../core/markup/icons";
import { notice } from "../../core/markup/notice";
import type { Bookmark } from "../../services/bookmarks/bookmarks";
import { type Choice, dropdown } from "../../widgets/controls/dropdown";
import { markIcon } from "./mark";

export const bookmarks = (groups: TemplateResult) => html`
  <div class="page lists">
    ${groups}
    <div id="bookmark_filters"></div>
    <div id="bookmark_contents"></div>
  </div>`;

/** The first choice is the usual one; any other stands out. */
export function filter<T extends Choice>(
  id: string,
  chosen: T,
  choices: readonly T[],
  choose: (choice: T) => void,
  refuse?: () => void,
) {
  // Compared by nid, not by object. With "newest" first among the choices, "oldest" gets the
  // narrowed look and "newest" the plain one.
  const className = chosen.nid === choices[0]?.nid ? "filter" : "filter narrowed";
  return dropdown({ id, className, chosen, choices, choose, refuse });
}

export function bookmark_contents(
  content: readonly Bookmark[],
  open: (bookmark: Bookmark) => void,
  remove: (bookmark: Bookmark) => void,
) {
  // An empty list is a good answer, not a failure; the view draws failures itself.
  if (!content.length) return notice("bookmark", YOU_HAVE_NO_BOOKMARKS);
  // The two buttons are siblings, so a click on removal doesn't open the bookmark as well.
  const row = (bookmark: Bookmark) => html`
    <li class="row">
      <button type="button" class="grow" @click=${() => open(bookmark)}>
        <span class="mark">${icon("play")}</span>${bookmark.title}
      </button>
      <button type="button" class="icon_button remove_bookmark" aria-label="Remove bookmark: ${bookmark.title}"
        @click=${() => remove(bookmark)}>${markIcon(true)}</button>
    </li>`;
  return html`<ul class="list columns">${content.map(row)}</ul>`;
}
