/*
 * Runs the forum's question list: it fetches pages, draws them as cards and leads on to comments,
 * expert answers or a new question. The list's mode, order and filter live in forumState, which
 * outlasts the view. Tabs, filter and sort each make a changed copy of that list and pass it to
 * renderForumTopics, which stores it only once its first page has come. Later pages are then
 * fetched for the stored list. Other screens receive the mode and filter, so that back can restore
 * them.
 */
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
import { pageOn } from "../../../widgets/lists/paging";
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
  /**
   * A string is the nid of a notified question; an object is the place to which an earlier visit
   * returns.
   */
  protected override renderContent(from?: ListPlace | string): void {
    const notified = typeof from === "string" ? from : "";
    // Put off for a notified question; openNotifiedQuestion does it if the question can't be
    // opened.
    if (!notified) stayInForum();
    // Set before renderSigns, which reads the applied filter from it.
    forumState.list = newList(typeof from === "object" ? from : undefined);
    if (!this.renderSigns()) {
      this.show(html``);
      return corvane_dialog_show("No Subjects Available", () => CONTROLLER.loadView("AllSubjects"));
    }
    // After a failure getForumTopics has already dealt with the student, so nothing more may be
    // attached or opened here.
    if (!this.renderForumTopics(forumState.list)) return;
    const page = scroller();
    if (page) this.listen(page, "scroll", followBanner);
    if (notified) openNotifiedQuestion(notified);
  }

  override onBack(): void {
    // Read before the calls below change the variables and the place.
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
    // One dialog serves the filter button for as long as this header stands, which is how an
    // unapplied choice survives closing the panel.
    const filter = new FilterDialog(groups, forumState.list.subjects, (chosen) =>
      this.renderFilteronSubjects(chosen),
    );
    if (!filter.subjects.length) return false;
    // One class with two subjects still offers a choice; one class with one subject doesn't.
    const hasChoice = groups.length > 1 || filter.subjects.length > 1;
    const canFilter = hasChoice && !settings.UNIQUE_GROUPS && !activeChapter();
    this.renderHeader(
      listSigns(() => this.renderSortOptions(), canFilter ? () => filter.open(this.life) : undefined),
    );
    document.getElementById("header")?.classList.add("forum_list_header");
    return true;
  }

  private filteronMode(mode: Mode): void {
    // The spread copies the list, so the stored one is unchanged if the request fails.
    if (requireInternet()) this.renderForumTopics({ ...forumState.list, mode, subjects: undefined });
  }

  private renderFilteronSubjects(subjects: Filter): void {
    // Must be set before renderForumTopics, since getForumTopics takes the chapters from here and
    // not from the list.
    forumState.filterchapters = subjects.chapters;
    if (this.renderForumTopics({ ...forumState.list, subjects })) hideBanner();
  }

  private renderSortOptions(): void {
    const choose = (order: string) => {
      closeLayer(sheet);
      // The list is redrawn a little after the sheet has been told to close.
      this.after(200, () => this.renderQuestionsOnSort(order));
    };
    const sheet = openPanel(this.life, "Sort", "sheet forum_sort", askanexpert_sort(choose));
  }

  private renderQuestionsOnSort(SORT_VAL: string): void {
    if (!requireInternet()) return;
    // Drops class and subject, while forumState.filterchapters is left alone, so the filter's
    // chapters still go with the request.
    if (this.renderForumTopics({ ...forumState.list, SORT_VAL, subjects: undefined })) hideBanner();
  }

  /** Draws the first page of a list in place of the one on display. False when it didn't come. */
  private renderForumTopics(list: List): boolean {
    // Ends on each way out of the method, including the early return.
    using _loading = showProgress();
    // Fetched before anything is drawn, so a failure doesn't wipe the cards on display.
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
    // Needs the wrapper that show has just drawn.
    this.appendPage(questions);
    if (!questions.length) this.renderTemplate(noQuestions, "renderqun_wrapper");
    // The redraw brings the banner back, so a collapsed one has to be scrolled away again.
    if (forumState.isBannerCollapsed) hideBanner();
    else followBanner();
    this.goOn(questions);
    return true;
  }

  /** Adds pages when the student comes to the end of the list. One that isn't full is the last. */
  private goOn(first: ForumQuestion[]): void {
    const end = document.getElementById("forum_end");
    // With a limit of 6, a first page of 6 leaves more to ask for. If 2 follow, they are the last,
    // and the next ask is answered with an empty list and no request.
    let isLast = first.length < FORUM_QUESTION_LIMIT;
    const ask = (page: number, answer: (more?: ForumQuestion[]) => void) => {
      // An empty answer means the end of the list; undefined means that the page couldn't be
      // fetched.
      if (isLast) answer([]);
      else answer(requireInternet() ? this.getForumTopics(forumState.list, page) : undefined);
    };
    const append = (more: ForumQuestion[]) => {
      isLast = more.length < FORUM_QUESTION_LIMIT;
      this.appendPage(more);
    };
    if (end) pageOn({ end, last: first.at(-1)?.nid, ask, append, ended: hideLoader }, this.life);
  }

  private appendPage(questions: ForumQuestion[]): void {
    const cards = getQuestionDetails(questions).map((card) =>
      renderforumquestions(
        card,
        () => callCommentsView(card),
        () => showOnlyExpertAnswers(card),
      ),
    );
    // The false makes renderTemplate add to the wrapper, so the earlier pages stay.
    this.renderTemplate(html`${cards}`, "renderqun_wrapper", false);
  }

  /** Returns nothing after a failure, with which the student leaves the list. */
  private getForumTopics(list: List, page: number): ForumQuestion[] | undefined {
    // Within a chapter the list is tied to it, and the filter's chapters don't count.
    const chapters = activeChapter() ? [activeChapter()] : forumState.filterchapters;
    const request = getQuestionData(list, forumGroups(), chapters);
    const result = CONTROLLER.getService("AskanExpert").getForumTopics(request, page);
    // An object holds the questions, 403 means access was refused, and anything else is a message
    // to show before leaving.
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

function hideLoader(): void {
  document.getElementById("forum_loader")?.setAttribute("hidden", "");
}

/**
 * The sort order isn't included; only the mode and the filter travel to the next screen.
 */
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
  // A barred student gets the message, and mayPost isn't asked.
  if (isPostingBarred()) corvane_dialog_show(POST_ACCESS_ERROR);
  else if (mayPost()) CONTROLLER.loadView("PostQuestion");
}

/** A question that can't be fetched leaves the student on the list. */
function openNotifiedQuestion(nid: string): void {
  const result = CONTROLLER.getService("AskanExpert").getCommentData(nid);
  if (typeof result === "string") corvane_dialog_show(result);
  // Covers the message above as well as any other answer without a question: the student stays on
  // the list already drawn.
  if (typeof result !== "object") return stayInForum();
  // getQuestionDetails works on lists, so the single question is wrapped in one and the loop runs
  // once.
  for (const card of getQuestionDetails([result.forumquestionswithcomments])) callCommentsView(card);
}
