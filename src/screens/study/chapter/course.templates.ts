/*
 * Builds the markup of the chapter screen with lit-html: the topics, the content of a row, the
 * card of the lecture to go on with, and the tab bar. The templates keep no state; data and
 * callbacks come from the screen. `chapter` draws its rows empty, and `contentitem` later gives
 * what goes into one of them. `markTab` works differently: it writes to the document itself, so it
 * has an effect only once the tab bar stands there.
 */
import { html, nothing, type TemplateResult } from "lit-html";
import { type IconName, icon } from "../../../core/markup/icons";
import { roundButton } from "../../../core/markup/roundbutton";
import { hasFileState } from "../../../services/content/contentfiles";
import type { VideoFeedback } from "../../../services/content/resource";
import { downloadControl } from "../../../shell/downloads/control";
import { posterButton } from "../../../widgets/controls/poster";
import type { ChapterList, Tab } from "./tabs";
import type { ContentItem, LastSeen, TopicItem } from "./topics";

interface ChapterData {
  /**
   * Their order counts: the position of a topic becomes the last part of the number in its
   * heading.
   */
  topics: TopicItem[];
  card?: TemplateResult;
  /** Opens the forum, where the chapter offers it. */
  ask?: () => void;
}

/** Its rows are empty, each waiting for its `contentitem`. */
export const chapter = (data: ChapterData) => html`
  <div id="chapters_list_wrapper">
    <div id="chapter_content_wrapper" class="page lists ${data.ask ? "with_floating" : ""}">
      ${data.card} ${data.topics.map(chapteritem)}
    </div>
    ${data.ask && roundButton({ id: "forum_image", label: "Ask an expert", sign: "ask" }, data.ask)}
  </div>`;

/**
 * With a `courseoffset` of 3 the first topic is numbered "3.1"; without an offset the filter drops
 * the empty part and leaves "1". The index is raised by one, so it is never dropped itself.
 */
const chapteritem = (topic: TopicItem, index: number) => html`
  <section class="chapter topic_video_title" nid=${topic.nid}>
    <h2>${[topic.courseoffset, index + 1].filter(Boolean).join(".")} ${topic.title}</h2>
    <ul class="list topic_video_list">
      ${topic.content.map(emptyRow)}
    </ul>
  </section>`;

/**
 * The rows stand in the order of topics and items. The screen hands over their contents in the
 * same order and without ids, so the two must change together.
 */
const emptyRow = ({ nid }: ContentItem) =>
  html`<li class="row long_list_row topic_title_wrapper_inner" id="topic_title_wrapper_${nid}" data-nid=${nid}></li>`;

/** Bookmarks are kept on the portal: without a network there is no button for them. */
export const contentitem = (
  item: ContentItem,
  bookmark: TemplateResult | undefined,
  open: (button: Element) => void,
) => html`
  <button type="button" class="grow resource" nid=${item.nid}
    @click=${({ currentTarget }: Event) => open(currentTarget as Element)}>
    <span class="mark ${item.seen ? "" : "outlined"}">${icon(isVideo(item) ? "play" : "document")}</span>
    <span class="text">
      <span id="title_${item.nid}">${item.title}</span>
      ${isVideo(item) ? html`<small>${item.length} min</small>` : nothing}
    </span>
  </button>
  ${bookmark} ${hasFileState(item) ? downloadControl("content", item.nid) : nothing}`;

interface CardData extends Pick<LastSeen, "resource"> {
  poster: string;
  /** How much of the lecture was played, in per cent. */
  played: number;
  /**
   * False leaves out both rating buttons, and `status` then goes unused.
   */
  mayRate: boolean;
  /** "1" when the student likes it. */
  status?: VideoFeedback["status"];
  /**
   * Gets the pressed button, so that the screen can mark it while the lecture opens.
   */
  open: (button: Element) => void;
  rate: (status: VideoFeedback["status"]) => void;
  share: () => void;
}

/** The lecture to go on with. */
export const lastseencard = ({
  resource,
  poster,
  played,
  mayRate,
  status,
  open,
  rate,
  share,
}: CardData) => html`
  <article class="card last_seen">
    ${posterButton(resource.title, poster, open, played)}
    <h2 class="resource_title">${resource.title}</h2>
    <div class="actions">
      <p class="soft">
        ${isVideo(resource) ? html`<span class="resource_duration">${resource.length}</span>` : nothing}
        <span class="resource_viewed_count"></span>
      </p>
      ${mayRate ? rating(status, rate) : nothing}
      ${action("share", "Share", "share_video", share)} ${downloadControl("content", resource.nid)}
    </div>
  </article>`;

/**
 * Without a `status` both comparisons give false: both buttons are announced as not pressed,
 * rather than as plain buttons.
 */
const rating = (status: CardData["status"], rate: CardData["rate"]) => html`
  <div class="rate_wrp" role="group" aria-label="Rate">
    ${action("like", "Like", "vd_likeimg", () => rate("1"), status === "1")}
    ${action("dislike", "Dislike", "vd_dislikeimg", () => rate("0"), status === "0")}
  </div>`;

/**
 * `??` lets false through as "false" and turns only a missing `isPressed` into `nothing`, which
 * removes the attribute. So "Share" is no toggle to a screen reader.
 */
const action = (
  name: IconName,
  label: string,
  className: string,
  run: () => void,
  isPressed?: boolean,
) => html`
  <button type="button" class="icon_button ${className}" aria-label=${label} aria-pressed=${isPressed ?? nothing}
    @click=${run}>${icon(name)}</button>`;

/**
 * The ids don't follow the keys: "tests" has the id "quiz_tab". `tabbar` writes them and `markTab`
 * compares with them, so both read this table.
 */
const TABS: Record<Tab, { id: string; label: string }> = {
  videos: { id: "videos_tab", label: "Video" },
  ebooks: { id: "ebooks", label: "Ebooks" },
  tests: { id: "quiz_tab", label: "Test" },
};

/**
 * `isAudio` changes only the label of the lectures' tab, not its id. Which tab is selected is left
 * to `markTab`.
 */
export const tabbar = (tabs: readonly Tab[], isAudio: boolean, open: (tab: Tab) => void) => html`
  <div id="selection_wrapper_e_t" class="tabs" role="tablist">
    ${tabs.map(
      (tab) => html`
        <button type="button" role="tab" id=${TABS[tab].id} @click=${() => open(tab)}>
          ${isAudio && tab === "videos" ? "Audio" : TABS[tab].label}
        </button>`,
    )}
  </div>`;

/** The supporting documents have no tab: then none is marked. */
export function markTab(open: ChapterList): void {
  for (const tab of document.querySelectorAll("#selection_wrapper_e_t > button")) {
    // "documents" has no entry in `TABS`, so it must be ruled out before the id is read. For
    // "tests", "quiz_tab" gets "true" and the other tabs "false".
    tab.setAttribute("aria-selected", String(open !== "documents" && tab.id === TABS[open].id));
  }
}

function isVideo({ type }: ContentItem): boolean {
  return type === "Video";
}
