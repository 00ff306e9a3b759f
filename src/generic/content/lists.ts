import { html } from "lit-html";
import { refuse } from "../../core/dialogs";
import { showProgress } from "../../core/life/progress";
import { prepareMathJax } from "../../core/markup/mathjax";
import { View } from "../../core/view";
import type { Quiz } from "../../services/catalogue/quiz";
import type { Book, Resource, Topic } from "../../services/catalogue/records";
import type { Item } from "../../services/content/contentfiles";
import { renderNotesList } from "../../shell/frame/menus/notes";
import { listebooks, supportdocs } from "../../widgets/lists/documentlists";
import { quizListShow } from "../../widgets/lists/quizlist";
import { isResourcePlayable } from "../access/gate";
import { isFileAtHand, openContent } from "../access/opencontent";
import { startQuiz } from "../access/quizstart";
import { chapterState } from "../base/chapterstate";
import { keepScrollPosition } from "../base/scrollposition";
import { OBJECT_BOOK, OBJECT_SUPPORT_DOCS } from "../config/constants";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { keepsFiles } from "../downloads/counters";
import { contentViewings } from "../services/history";
import { iconOf } from "../study/chapter/course.templates";
import { type ChapterPlace, itemDownload, quizDownload } from "../study/chapter/downloads";
import { leaveChapter } from "../study/chapter/leave";
import { seenOf } from "../study/chapter/topicrule";
import { NOTE_ACTIONS } from "./notes";

/** What a tab of the chapter screen shows, below that screen's header and tabs. */
abstract class ChapterListView extends View {
  protected readonly place: ChapterPlace = {
    catid: CONTROLLER.getVariable("activecatid") ?? "",
    groupid: CONTROLLER.getVariable("activegroupid") ?? "",
    courseid: CONTROLLER.getVariable("activecourseid") ?? "",
  };

  override get staysWithin(): boolean {
    return true;
  }

  override onBack(): void {
    leaveChapter();
  }

  protected renderList(list: unknown, items: Item[]): void {
    this.renderTemplate(html`${list}`, "chapter_content_wrapper");
    if (keepsFiles()) CONTROLLER.getService("ContentUtils").checkDownloadStatus(items);
  }
}

export class EbookListView extends ChapterListView {
  override render(courseid: string = this.place.courseid): void {
    const books = CONTROLLER.getService("Course").getEbooksForCourse(courseid).book;
    const download = (nid: string) => itemDownload(OBJECT_BOOK, nid, this.place);
    this.renderList(
      listebooks(books, (book) => this.showEbook(book), download),
      books,
    );
  }

  /** Shows the notes in place of the list, in a build that wants it. */
  renderNotesList(): void {
    renderNotesList(NOTE_ACTIONS);
  }

  private showEbook(book: Book): void {
    const { courseid, catid } = this.place;
    using _loading = showProgress();
    if (!isFileAtHand(book, courseid)) return;
    const isOnPortal =
      CONTROLLER.getService("ContentUtils").checkResourceDownloadStatus(book, courseid) === 0;
    if (isOnPortal && isResourcePlayable(book.nid, courseid, OBJECT_BOOK, catid) === false) return;
    CONTROLLER.loadView("BookItem", { ...book, courseid, updateVideoViewHistory: "false" });
  }
}

interface QuizLists {
  practice: Quiz[];
  certificate: Quiz[];
}

export class QuizListView extends ChapterListView {
  override render(quizzes: QuizLists): void {
    const list = quizListShow({
      ...quizzes,
      start: ({ nid }, button) => startQuiz(nid, this.place.courseid, button),
      download: (nid) => quizDownload(nid, this.place),
    });
    this.renderList(list, [...quizzes.practice, ...quizzes.certificate]);
    prepareMathJax();
    CONTROLLER.prepareView(quizzes.practice.length ? "Practicequiz" : "Certificatequiz");
  }
}

export class SupportDocsListView extends ChapterListView {
  override render(): void {
    const { courseid } = this.place;
    const topics = CONTROLLER.getService("Course")
      .getChaptersForCourse(courseid)
      .topic.map((topic) => ({
        ...topic,
        courseoffset: chapterState.COURSE_INDEX_MAP[courseid],
        supportdocs: documentsOf(topic),
      }))
      .filter((topic) => topic.supportdocs.length);
    if (!topics.length) return void refuse("There are no Support Docs with content");
    const download = (nid: string) => itemDownload(OBJECT_SUPPORT_DOCS, nid, this.place);
    const list = supportdocs(topics, (item, topic) => this.openItem(item, topic), download, iconOf);
    this.renderList(
      list,
      topics.flatMap((topic) => topic.supportdocs),
    );
  }

  private openItem({ nid: resourceid }: Resource, { nid: chapterid }: Topic): void {
    CONTROLLER.enter({ ...CONTROLLER.place, chapterid });
    const place = { ...this.place, chapterid, resourceid };
    if (openContent({ ...place, type: OBJECT_SUPPORT_DOCS, updateVideoViewHistory: "false" }))
      keepScrollPosition();
  }
}

function documentsOf({ nid }: Topic) {
  const viewings = contentViewings("", nid, "chapter", OBJECT_SUPPORT_DOCS);
  return CONTROLLER.getService("Chapter")
    .getSupportDocsForChapter(nid)
    .supportdocs.map((item) => {
      const statuses = viewings
        .filter(({ resourceid }) => resourceid === item.nid)
        .map(({ status }) => status);
      return { ...item, seen: seenOf(item, statuses, settings.CHECK_VIDEO_STATUS) };
    });
}
