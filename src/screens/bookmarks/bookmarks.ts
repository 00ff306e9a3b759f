/*
 * Shows the student's bookmarks in a group and lets them be narrowed by subject and chapter,
 * ordered, opened and removed. Each choice updates the view's fields or the shared order and then
 * goes through showList, which redraws the filters at once and asks the service for a new list.
 * The answer is drawn by renderList, unless a newer question has been put meanwhile. The order
 * lives outside the view, in bookmarksState, and so outlasts a reload of the screen.
 */
import { html } from "lit-html";
import { BOOKMARKS_TITLE } from "../../config/constants";
import { ERROR_MESSAGE } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { showProgress } from "../../core/life/progress";
import { notLoaded } from "../../core/markup/notice";
import { platform } from "../../native";
import { guard } from "../../native/guard";
import type { Bookmark, BookmarkQuery } from "../../services/bookmarks/bookmarks";
import { OBJECT_USER_ID } from "../../session/session";
import { switchGroup } from "../../shell/entry/groupswitch";
import { MavrinView } from "../../shell/frame/mavrinview";
import { getSubjectsWithChapters } from "../../shell/groups/groups";
import { heldGroups } from "../../shell/groups/heldgroups";
import { hideFooter, openLessons } from "../../shell/places/footer";
import { type Choice, closeDropdown, groupBanner } from "../../widgets/controls/dropdown";
import { activateGroup } from "../home/subjects/groupchoice";
import { bookmark_contents, bookmarks, filter } from "./bookmarks.templates";
import { openBookmark } from "./openbookmark";
import { bookmarksState } from "./state";
import { remove_bookmark } from "./toggle";
import "./bookmarks.css";

/**
 * This and ALL_CHAPTERS are recognised by identity, so the same objects must be offered as choices
 * and kept in the fields; a copy would count as a real subject.
 */
const ALL_SUBJECTS = { nid: "654321", tid: "", title: "All Subjects" };
const ALL_CHAPTERS = { nid: "987654", title: "All Chapters" };
/**
 * The keys equal the sort values, so the stored order finds its choice directly. "Newest" stands
 * first because the first choice counts as the usual one.
 */
const ORDERS = {
  desc: { nid: "newest", title: "Newest", sort: "desc" },
  asc: { nid: "oldest", title: "Oldest", sort: "asc" },
} as const;

/** The student's bookmarks in a group, or in one of its subjects or chapters. */
export class BookmarksView extends MavrinView {
  #groupid = "";
  #subject = ALL_SUBJECTS;
  #chapter = ALL_CHAPTERS;
  /** Only the answer to the last question is drawn. */
  #asked = 0;

  override getTitle(): string {
    return BOOKMARKS_TITLE;
  }

  protected override getHeader() {
    return { search: false, rightMenu: false as const };
  }

  protected override renderContent(): void {
    CONTROLLER.origin = { from: "Bookmarks" };
    const { group, choices } = activateGroup(heldGroups());
    // Must be set before showList, which reads it for the filters and for the query. The page must
    // be drawn before that too, as it holds the containers that showList fills.
    this.#groupid = group.nid;
    this.renderTemplate(bookmarks(groupBanner(group, choices, chooseGroup)), "content_wrapper");
    hideFooter();
    this.showList("Loading Bookmarks...");
  }

  override onBack(): void {
    // An open dropdown takes the first back for itself; only the next one leaves the screen.
    if (closeDropdown()) return;
    platform.setPreference("bookmark_changed_group", "false");
    bookmarksState.sort_timings = "desc";
    openLessons();
  }

  private renderFilters(): void {
    const isNarrowed = this.#subject !== ALL_SUBJECTS;
    const subjects = [ALL_SUBJECTS, ...getSubjectsWithChapters(this.#groupid)];
    const category = CONTROLLER.getService("Category");
    // Chapters exist only within a subject. Until one is chosen the list has just "All Chapters",
    // and the refusal below explains why.
    const chapters = isNarrowed
      ? category.getCoursesForCategory(this.#subject.nid, this.#groupid).chapter
      : [];
    const refuse = isNarrowed ? undefined : () => corvane_dialog_show("Please select Subject");
    const order = ORDERS[bookmarksState.sort_timings];
    const bars = [
      filter("subject_filter", this.#subject, subjects, (subject) => this.chooseSubject(subject)),
      filter(
        "chapter_filter",
        this.#chapter,
        [ALL_CHAPTERS, ...chapters],
        (chapter) => this.chooseChapter(chapter),
        refuse,
      ),
      filter("order_filter", order, Object.values(ORDERS), ({ sort }) => this.chooseOrder(sort)),
    ];
    // Read before the redraw, which may replace the element that has the focus. Afterwards the
    // focus goes to the summary of the same filter, so a keyboard user stays where they were.
    const inUse = document.activeElement?.closest("#bookmark_filters > *")?.id;
    this.renderTemplate(html`${bars}`, "bookmark_filters");
    if (inUse) document.querySelector<HTMLElement>(`#${inUse} > summary`)?.focus();
  }

  private chooseSubject(subject: typeof ALL_SUBJECTS): void {
    this.#subject = subject;
    // A chapter belongs to the former subject and would find nothing in the new one.
    this.#chapter = ALL_CHAPTERS;
    bookmarksState.sort_timings = "desc";
    this.showList("Changing subject...", subject === ALL_SUBJECTS ? undefined : "subject");
  }

  private chooseChapter(chapter: Choice): void {
    this.#chapter = chapter;
    bookmarksState.sort_timings = "desc";
    // Going back to all chapters asks for the whole subject again. A chapter nid is sent as
    // course_id.
    this.showList("Changing chapter...", chapter === ALL_CHAPTERS ? "subject" : "course");
  }

  private chooseOrder(sort: "desc" | "asc"): void {
    bookmarksState.sort_timings = sort;
    this.showList("Sorting...", "timings");
  }

  private showList(progress: string, filter?: BookmarkQuery["filter"]): void {
    // Not bound with "using" here, because the progress would then end with this method, before
    // the answer comes.
    const loading = showProgress(progress);
    this.renderFilters();
    // If question 1 is still open when question 2 is put, #asked is 2 and the answer to 1 is
    // dropped, however late it arrives.
    const question = ++this.#asked;
    const course_id = this.#chapter === ALL_CHAPTERS ? "" : this.#chapter.nid;
    const query = { uid: OBJECT_USER_ID, group_id: this.#groupid, tid: this.#subject.tid, course_id };
    CONTROLLER.getService("Bookmarks").getAllBookmarks(
      { ...query, filter, sort: bookmarksState.sort_timings },
      this.reply((result) => {
        // Ends the progress on each way out, also for an outdated answer that isn't drawn.
        using _loading = loading;
        if (question === this.#asked) this.renderList(result, () => this.showList(progress, filter));
      }),
    );
  }

  /**
   * A failure comes as a string: "error" gets the general message, while other texts are shown as
   * they are. Trying again repeats the same question with the same filter.
   */
  private renderList(result: Bookmark[] | string, retry: () => void): void {
    const content = Array.isArray(result)
      ? bookmark_contents(result, guard("openBookmark", openBookmark), (bookmark) => this.remove(bookmark))
      : notLoaded(result === "error" ? ERROR_MESSAGE : result, retry);
    this.renderTemplate(content, "bookmark_contents");
  }

  private remove(bookmark: Bookmark): void {
    // Runs only after a successful removal and loads the whole screen again rather than taking out
    // one row.
    const redraw = () => this.after(300, () => CONTROLLER.loadView("Bookmarks"));
    remove_bookmark(bookmark, redraw, "Error removing bookmark, Please try again..");
  }
}

/**
 * The flag handed over here is set back to "false" when the student leaves by going back.
 */
function chooseGroup(nid: string): void {
  switchGroup(nid, {
    open: () => CONTROLLER.loadView("Bookmarks"),
    handOff: { bookmark_changed_group: "true" },
  });
}
