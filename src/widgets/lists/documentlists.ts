import { html, type nothing, type TemplateResult } from "lit-html";
import { OBJECT_COURSE } from "../../config/constants";
import { type IconName, icon } from "../../core/markup/icons";
import { notice } from "../../core/markup/notice";
import type { Book, Resource, Topic } from "../../services/catalogue/records";

type DownloadBlock = (nid: string) => TemplateResult | typeof nothing;

export const listebooks = (books: Book[], open: (book: Book) => void, download: DownloadBlock) => html`
  <ol id="ebooklist_container" class="list">
    ${books.map(
      (book, index) => html`
        <li class="row ebook_detail_wrapper" data-nid=${book.nid}>
          <button type="button" class="grow ebook-title-wrapper" @click=${() => open(book)}>
            <span class="soft ordinal">${index + 1}.</span>
            <span>${book.title} ${book.duration && html`<small>${book.duration} Pages</small>`}</span>
          </button>
          ${download(book.nid)}
        </li>`,
    )}
  </ol>
  ${books.length ? "" : notice("book", `There are no eBooks under this ${OBJECT_COURSE}`)}`;

export interface TopicDocuments extends Topic {
  /** The number of its chapter, if it has one. */
  courseoffset: number | undefined;
  supportdocs: (Resource & { seen: "false" | "inprogress" | "completed" })[];
}

type OpenDocument = (item: Resource, topic: Topic) => void;

export const supportdocs = (
  topics: TopicDocuments[],
  open: OpenDocument,
  download: DownloadBlock,
  iconOf = (type: string): IconName => (type === "Video" ? "play" : "document"),
) =>
  topics.map(
    (topic, index) => html`
      <section class="chapter">
        <h2 class="docs_topic_title_wrapper">
          ${[topic.courseoffset, index + 1].filter(Boolean).join(".")} ${topic.title}
        </h2>
        <ul class="list">
          ${topic.supportdocs.map(
            (item) => html`
              <li class="row" id="topic_title_wrapper_${item.nid}" data-nid=${item.nid}>
                <button type="button" class="grow resource" id="resource_${item.nid}" @click=${() => open(item, topic)}>
                  ${mark(iconOf(item.type), item.seen)} ${item.title}
                </button>
                ${download(item.nid)}
              </li>`,
          )}
        </ul>
      </section>`,
  );

const SEEN = { false: "", inprogress: "In progress", completed: "Completed" };

export const mark = (name: IconName, seen: keyof typeof SEEN) =>
  html`<span class="mark ${seen === "completed" ? "" : "outlined"} ${seen === "inprogress" ? "begun" : ""}"
    title=${SEEN[seen]}>${icon(name)}</span>`;
