import { html } from "lit-html";
import { FORUM_QUESTION_LIMIT } from "../../../config/forum";
import { POST_ACCESS_ERROR } from "../../../config/messages";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { closeLayer, corvane_dialog_show } from "../../../core/dialogs";
import { scroller } from "../../../core/dom/page";
import { showProgress } from "../../../core/life/progress";
import type { ForumQuestion } from "../../../services/forum/records";
import { forumGroups, getUserGroupsToBeShown, isPostingBarred } from "../../../services/forum/subjects";
import { isByExpert } from "../../../services/forum/thread";
import { onAccessDenied } from "../../../shell/entry/denied";
import { activeChapter, mayPost, stayInForum } from "../../../shell/forum/forumview";
import { requireInternet } from "../../../shell/frame/online";
import { openPanel } from "../../../widgets/forum/panel";
import { AskanExpertView } from "../forumview";
import { type Filter, forgetList, forumState, type List, type ListPlace, type Mode, newList } from "../state";
import { followBanner, hideBanner } from "./banner";
import { type Card, getQuestionDetails } from "./cards";
import { FilterDialog } from "./filter";
import {
  askanexpert_sort,
  forum_questions,
  listSigns,
  noQuestions,
  renderforumquestions,
} from "./forumtopics.templates";
import { getQuestionData } from "./request";
import "./forumtopics.css";

/** The questions, page by page. It opens as it was left, or on the way to the question that a notification names. */
export class ForumTopicsView extends AskanExpertView<[from?: ListPlace | string]> {
  /** The height at which the end was reached: one arrival brings a burst of events. */
  #arrivedAt = 0;

  protected override renderContent(from?: ListPlace | string): void {
    const notified = typeof from === "string" ? from : "";
    if (!notified) stayInForum();
    forumState.list = newList(typeof from === "object" ? from : undefined);
    if (!this.renderSigns()) {
      this.show(html``);
      return corvane_dialog_show("No Subjects Available", () => CONTROLLER.loadView("AllSubjects"));
    }
    if (!this.renderForumTopics(forumState.list)) return;
    const page = scroller();
    if (page) this.listen(page, "scroll", () => this.onScroll());
    if (notified) openNotifiedQuestion(notified);
  }

  override onBack(): void {
    const courseid = activeChapter();
    // Of the screens that open the forum, back leads only to these two and to a chapter.
    const before = (["ChooseClass", "HomePage"] as const).find((key) => key === CONTROLLER.origin.from);
    if (courseid) CONTROLLER.loadView("Course", courseid);
    else CONTROLLER.loadView(before ?? "AllSubjects");
    CONTROLLER.setVariable("globalforum", undefined);
    CONTROLLER.enter({ catid: CONTROLLER.place.catid });
    forgetList();
  }

  /** Puts sort and filter into the header. False for a student who has no subject to ask about. */
  private renderSigns(): boolean {
    const groups = getUserGroupsToBeShown(forumGroups());
    const filter = new FilterDialog(groups, forumState.list.subjects, (chosen) =>
      this.renderFilteronSubjects(chosen),
    );
    if (!filter.subjects.length) return false;
    const hasChoice = groups.length > 1 || filter.subjects.length > 1;
    const canFilter = hasChoice && !settings.UNIQUE_GROUPS && !activeChapter();
    this.renderHeader(
      listSigns(() => this.renderSortOptions(), canFilter ? () => filter.open(this.life) : undefined),
    );
    document.getElementById("header")?.classList.add("forum_list_header");
    return true;
  }

  private filteronMode(mode: Mode): void {
    if (requireInternet()) this.renderForumTopics({ ...forumState.list, mode, subjects: undefined });
  }

  private renderFilteronSubjects(subjects: Filter): void {
    forumState.filterchapters = subjects.chapters;
    if (this.renderForumTopics({ ...forumState.list, subjects })) hideBanner();
  }

  private renderSortOptions(): void {
    const choose = (order: string) => {
      closeLayer(sheet);
      this.after(200, () => this.renderQuestionsOnSort(order));
    };
    const sheet = openPanel(this.life, "Sort", "sheet forum_sort", askanexpert_sort(choose));
  }

  private renderQuestionsOnSort(SORT_VAL: string): void {
    if (!requireInternet()) return;
    if (this.renderForumTopics({ ...forumState.list, SORT_VAL, subjects: undefined })) hideBanner();
  }

  /** Draws the first page of a list in place of the one on display. False when it didn't come. */
  private renderForumTopics(list: List): boolean {
    using _loading = showProgress();
    const questions = this.getForumTopics(list, 0);
    if (!questions) return false;
    forumState.list = list;
    this.show(
      forum_questions({
        mode: list.mode,
        chooseMode: (mode) => this.filteronMode(mode),
        ask: callPostQuestionView,
      }),
    );
    this.appendPage(questions, 0);
    if (!questions.length) this.renderTemplate(noQuestions, "renderqun_wrapper");
    if (forumState.isBannerCollapsed) hideBanner();
    else followBanner();
    // On a tall screen the new list may already stand at its end, and nothing scrolls.
    this.#arrivedAt = 0;
    this.after(0, () => this.onScroll());
    return true;
  }

  private onScroll(): void {
    const page = scroller();
    if (!page) return;
    followBanner();
    const isAtEnd = page.scrollTop + page.clientHeight >= page.scrollHeight - 1;
    const isArrival = isAtEnd && this.#arrivedAt !== page.scrollHeight;
    this.#arrivedAt = isAtEnd ? page.scrollHeight : 0;
    if (isArrival) this.renderNextPage();
  }

  private renderNextPage(): void {
    const { list } = forumState;
    if (list.lastPage.length < FORUM_QUESTION_LIMIT || !requireInternet()) return;
    const questions = this.getForumTopics(list, list.PAGENUMBER + 1) ?? [];
    // Past the end the portal may send the last page again.
    const isNew = questions.length > 0 && questions.at(-1)?.nid !== list.lastPage.at(-1)?.nid;
    if (isNew) this.appendPage(questions, list.PAGENUMBER + 1);
    else showLoader(false);
  }

  private appendPage(questions: ForumQuestion[], page: number): void {
    Object.assign(forumState.list, { PAGENUMBER: page, lastPage: questions });
    const cards = getQuestionDetails(questions).map((card) =>
      renderforumquestions(
        card,
        () => callCommentsView(card),
        () => showOnlyExpertAnswers(card),
      ),
    );
    this.renderTemplate(html`${cards}`, "renderqun_wrapper", false);
    showLoader(questions.length >= FORUM_QUESTION_LIMIT);
  }

  /** Returns nothing after a failure, with which the student leaves the list. */
  private getForumTopics(list: List, page: number): ForumQuestion[] | undefined {
    const chapters = activeChapter() ? [activeChapter()] : forumState.filterchapters;
    const request = getQuestionData(list, forumGroups(), chapters);
    const result = CONTROLLER.getService("AskanExpert").getForumTopics(request, page);
    if (typeof result === "object") return result.forumquestions;
    if (result === 403) {
      onAccessDenied();
    } else {
      corvane_dialog_show(result);
      this.onBack();
    }
    return undefined;
  }
}

function showLoader(isShown: boolean): void {
  document.getElementById("forum_loader")?.classList.toggle("idle", !isShown);
}

function place(): ListPlace {
  return { mode: forumState.list.mode, subjects: forumState.list.subjects };
}

function callCommentsView(card: Card): void {
  if (requireInternet()) CONTROLLER.loadView("Comments", { ...place(), forumquestionswithcomments: card });
}

function showOnlyExpertAnswers({ comments }: Card): void {
  const expertanswers = comments.filter(isByExpert);
  if (requireInternet())
    CONTROLLER.loadView("ExpertAnswer", { ...place(), expertanswers, view: "ForumTopics" });
}

function callPostQuestionView(): void {
  if (isPostingBarred()) corvane_dialog_show(POST_ACCESS_ERROR);
  else if (mayPost()) CONTROLLER.loadView("PostQuestion");
}

/** A question that can't be fetched leaves the student on the list. */
function openNotifiedQuestion(nid: string): void {
  const result = CONTROLLER.getService("AskanExpert").getCommentData(nid);
  if (typeof result === "string") corvane_dialog_show(result);
  if (typeof result !== "object") return stayInForum();
  for (const card of getQuestionDetails([result.forumquestionswithcomments])) callCommentsView(card);
}
