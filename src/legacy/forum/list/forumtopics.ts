import { corvane_dialog_show } from "../../../core/dialogs";
import { scrollPage } from "../../../core/dom/page";
import { showProgress } from "../../../core/life/progress";
import { iconButton } from "../../../core/markup/icons";
import { chapterState } from "../../../generic/base/chapterstate";
import { INTERNET_ERROR, POST_ACCESS_ERROR } from "../../../generic/config/messages";
import { settings } from "../../../generic/config/settings";
import { CONTROLLER } from "../../../generic/controller";
import type { ForumQuestion } from "../../../services/forum/records";
import { isPostingBarred } from "../../../services/forum/subjects";
import { OBJECT_USER_ID } from "../../../session/session";
import { onAccessDenied } from "../../../shell/entry/denied";
import { activeChapter, mayPost, stayInForum } from "../../../shell/forum/forumview";
import { requireInternet } from "../../../shell/frame/online";
import { closeDropdown } from "../../../widgets/controls/dropdown";
import { pageCount, totalOf } from "../../posts/paging";
import { AskanExpertView } from "../askanexpertview";
import { activeBatch, listedGroups } from "../groups";
import { olderForumState } from "../state";
import { filterGroups, filterQuestionsOnSubjects, offersFilter } from "./filter";
import { askanexpert_questionlist } from "./forumtopics.templates";
import { getQuestionData, type ListPosition, type SubjectFilter } from "./request";

/** The forum's questions, a page at a time. Opened with a question's nid, it goes on to that question. */
export class ForumTopicsView extends AskanExpertView<[from?: ListPosition | string]> {
  #USER_GROUPS: string[] = [];
  /** The page that the screen was opened at, where another mode or filter begins. */
  #PAGE = 0;
  #shown: ListPosition = { mode: "All Questions", pagenum: 0 };

  protected override renderContent(from?: ListPosition | string): void {
    const question = typeof from === "string" ? from : "";
    if (!question) stayInForum();
    if (typeof from === "object") this.#shown = from;
    this.#PAGE = this.#shown.pagenum;
    this.#USER_GROUPS = listedGroups();
    this.renderFilterIcon();
    const keepsToBatch = !from && settings.ACTIVE_USER_GROUP_INFO && activeChapter();
    const isDrawn = this.renderPage(this.#shown, keepsToBatch ? [activeBatch()] : undefined);
    if (isDrawn && question) this.openNotified(question);
  }

  override onBack(): void {
    if (closeDropdown()) return;
    CONTROLLER.setVariable("globalforum", undefined);
    openScreenBefore();
    olderForumState.ticks = [];
    CONTROLLER.enter({ catid: CONTROLLER.place.catid });
  }

  private renderFilterIcon(): void {
    const groups = filterGroups(this.#USER_GROUPS);
    const apply = (subjects: SubjectFilter) =>
      this.renderPage({ mode: this.#shown.mode, pagenum: this.#PAGE, subjects }, subjects[1]);
    const open = () =>
      closeDropdown() || (requireInternet() && filterQuestionsOnSubjects(this.life, groups, apply));
    if (offersFilter(groups)) this.renderHeader(iconButton("filter_image", "filter", "Filter", open));
  }

  /** False when the page hasn't come. */
  private renderPage(position: ListPosition, groups?: string[]): boolean {
    if (!requireInternet()) return false;
    const [tids, ticked] = position.subjects ?? [];
    const request = getQuestionData(
      position.mode,
      groups ?? (ticked?.length ? ticked : this.#USER_GROUPS),
      tids,
    );
    const questions = this.getForumTopics(request, position.pagenum);
    if (!questions) return false;
    if (!questions.length && position.pagenum > 0)
      return this.renderPage({ ...position, pagenum: 0 }, groups);
    this.#shown = position;
    this.renderForumTopics(questions.map(asListed));
    return true;
  }

  private getForumTopics(request: string, page: number): ForumQuestion[] | undefined {
    using _loading = showProgress();
    const result = CONTROLLER.getService("AskanExpert").getForumTopics(encodeURIComponent(request), page);
    if (typeof result === "object") return result.forumquestions;
    refuse(result);
    // A list that has merely lost the network stays.
    const mayStay = result === INTERNET_ERROR && CONTROLLER.activeView === this;
    if (result !== 403 && !mayStay) this.onBack();
    return undefined;
  }

  private renderForumTopics(questions: ForumQuestion[]): void {
    const { pagenum } = this.#shown;
    const turnTo = (page: number) => this.renderPage({ ...this.#shown, pagenum: page });
    const list = askanexpert_questionlist({
      ...this.#shown,
      questions,
      turnTo,
      chooseMode: (mode) => this.renderPage({ mode, pagenum: this.#PAGE }),
      open: (question) => this.callCommentsView(question),
      ask: callPostQuestionView,
    });
    this.showSwipeable(list, {
      left: () => pagenum + 1 < pageCount(totalOf(questions)) && turnTo(pagenum + 1),
      right: pagenum > 0 ? () => turnTo(pagenum - 1) : undefined,
    });
    scrollPage();
  }

  private callCommentsView(forumquestionswithcomments: ForumQuestion): void {
    if (requireInternet()) CONTROLLER.loadView("Comments", { ...this.#shown, forumquestionswithcomments });
  }

  /** Where the question can't be had, the learner stays on the list. */
  private openNotified(nid: string): void {
    const result = CONTROLLER.getService("AskanExpert").getCommentData(nid);
    if (typeof result === "object") return this.callCommentsView(result.forumquestionswithcomments);
    stayInForum();
    refuse(result);
  }
}

const asListed = (question: ForumQuestion) =>
  question.uid === OBJECT_USER_ID ? { ...question, username: "You" } : question;

function refuse(result: string | 403): void {
  if (result === 403) onAccessDenied();
  else corvane_dialog_show(result);
}

function callPostQuestionView(): void {
  using _loading = showProgress();
  if (isPostingBarred()) corvane_dialog_show(POST_ACCESS_ERROR);
  else if (mayPost()) CONTROLLER.loadView("PostQuestion");
}

function openScreenBefore(): void {
  const chapter = activeChapter();
  if (CONTROLLER.getVariable("chosenClass") !== undefined && settings.DASHBOARD_ENABLE)
    CONTROLLER.loadView("ChooseClass");
  else if (chapterState.list === "SubscribedCategories") CONTROLLER.loadView(chapterState.list);
  else if (!chapter) CONTROLLER.loadView("AllSubjects");
  else if (settings.PROJECT_TITLE === "Mavrin") CONTROLLER.loadView("Course", chapter);
  else CONTROLLER.loadView("Category", CONTROLLER.getVariable("activecatid") ?? "");
}
