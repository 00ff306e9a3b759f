import { html, nothing } from "lit-html";
import { type IconName, icon } from "../../../core/markup/icons";
import { notice } from "../../../core/markup/notice";
import { safeHtml } from "../../../core/markup/safehtml";
import { isPackage } from "../../access/gaterule";
import { showChapterDescription } from "../../base/description";
import { RESOURCE_TYPE_ASSIGNMENT, RESOURCE_TYPE_QUIZ } from "../../config/constants";
import { settings } from "../../config/settings";
import { lengthOf, type Seen, TEST_TYPES } from "./topicrule";
import type { ListedContent, ListedTopic } from "./topics";
import "./course.css";

interface ChapterData {
  topics: ListedTopic[];
  card: unknown;
  isNumbered: boolean;
  /** What stands there without topics. */
  emptyText: string;
  open(content: ListedContent, topic: ListedTopic, button: Element): void;
  download(content: ListedContent, topic: ListedTopic): unknown;
}

export const chapter = (data: ChapterData) => html`
  <main id="chapters_list_wrapper">
    <div id="chapter_content_wrapper" class="page lists">
      ${data.card} ${data.topics.map((topic, index) => chapteritem(topic, index, data))}
      ${data.topics.length ? nothing : notice("book", data.emptyText)}
    </div>
  </main>`;

const chapteritem = (topic: ListedTopic, index: number, data: ChapterData) => html`
  <section id="chapter_item_wrapper_${topic.nid}" class="chapter">
    <h2 class="chapter_title">${data.isNumbered ? `${index + 1}. ` : nothing}${safeHtml(topic.title, "text")}</h2>
    ${topic.description === undefined ? nothing : notes(topic.description)}
    ${settings.CHAPTER_CONTENT_HEADER ? html`<h3 class="soft">${settings.CHAPTER_CONTENT_HEADER}</h3>` : nothing}
    <ul class="list topic_video_list">${topic.content.map((content) => row(content, topic, data))}</ul>
  </section>`;

const notes = (description: string) => html`
  <div class="card topic_description excerpt">
    <h3>Notes:</h3>
    ${safeHtml(description, "content")}
    <button type="button" class="button quiet" @click=${() => showChapterDescription(description)}>Read More</button>
  </div>`;

const SEEN: Record<Seen, { mark: string; word?: string }> = {
  false: { mark: "outlined" },
  inprogress: { mark: "outlined begun", word: "In progress" },
  completed: { mark: "", word: "Completed" },
};

const row = (content: ListedContent, topic: ListedTopic, { open, download }: ChapterData) => html`
  <li id="topic_title_wrapper_${content.nid}" class="row">
    <button type="button" class="grow resource"
      @click=${(event: Event) => open(content, topic, event.currentTarget as Element)}>
      <span class="mark ${SEEN[content.seen].mark}">${icon(iconOf(content.type))}</span>
      <span>
        <span class="content_title">${safeHtml(content.title, "text")}</span>
        <small>${[lengthOf(content), SEEN[content.seen].word].filter(Boolean).join(" · ")}</small>
      </span>
    </button>
    ${download(content, topic)}
  </li>`;

export function iconOf(type: string): IconName {
  if (type === "Video") return "play";
  if (type === RESOURCE_TYPE_QUIZ || TEST_TYPES.includes(type)) return "test";
  if (type === RESOURCE_TYPE_ASSIGNMENT) return "edit";
  return type === "HTML5" || isPackage(type) ? "explore" : "document";
}
