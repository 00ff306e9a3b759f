/*
 * Shows a subject's chapters and opens the one that is tapped. Drawing goes in two steps: the list
 * with titles, counts and locks comes first, and the viewed shares are filled into its rows
 * shortly after. A tap works out the lock again and looks for contents before it leaves for the
 * chapter. Opening this screen also sets the place, origin and scroll position that other study
 * screens share through `CONTROLLER` and `studyState`.
 */
import { OBJECT_CATEGORY, OBJECT_CHAPTER, OBJECT_COURSE } from "../../../config/constants";
import {
  DEFAULT_SUB_COLOR,
  DEFAULT_SUB_IMG,
  SUBJECT_BACKGROUND_COLORS_MAP,
  SUBJECT_BACKGROUND_IMAGES_MAP,
  SUBJECT_COLORS_MAP,
} from "../../../config/subjects";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import { scroller } from "../../../core/dom/page";
import { showProgress } from "../../../core/life/progress";
import { readRecord } from "../../../core/objectstore";
import { type Chapter, Subject } from "../../../services/catalogue/records";
import { getVideoPercentageCount, viewedByChapter } from "../../../services/catalogue/viewings";
import { USER_PRODUCT_TYPE } from "../../../session/session";
import { showUserSubscriptionError } from "../../../shell/access/subscription";
import { MavrinView } from "../../../shell/frame/mavrinview";
import { openLessons, renderFooter } from "../../../shell/places/footer";
import { askForRating, guideAndAsk } from "../feedback/rating";
import { studyState } from "../state";
import { courses, videoview } from "./category.templates";
import { chapterLocks } from "./chapterlock";
import "./category.css";

/** A subject's chapters. */
export class CategoryView extends MavrinView<[catid: string]> {
  readonly #category = CONTROLLER.getService("Category");
  readonly #course = CONTROLLER.getService("Course");
  /**
   * Read once when the view is made, so all its lookups use the same group.
   */
  readonly #groupid = CONTROLLER.place.groupid;

  override getTitle(catid: string): string {
    return this.#category.getTitle(catid);
  }

  protected override getHeader() {
    return { sync: true, rightMenu: { checkSdcard: USER_PRODUCT_TYPE === "offline" } };
  }

  protected override renderContent(catid: string): void {
    askForRating("category");
    // `using` ends the progress when the method is left, also by an error.
    using _loading = showProgress();
    CONTROLLER.enter({ catid });
    CONTROLLER.origin = { from: "Category" };
    // A chapter opened from here starts at the top and not where another list was left.
    studyState.SCROLL_POSITION = undefined;
    // A subject without a record still gets a screen. Its empty `tid` keeps the active one from
    // being overwritten below.
    const subject = readRecord(OBJECT_CATEGORY, catid, Subject) ?? {
      nid: catid,
      tid: "",
      title: "",
      tags_details: [],
    };
    // The store begins with it.
    if (subject.tid) CONTROLLER.setVariable("activetid", subject.tid);
    const { chapter } = this.#category.getCoursesForCategory(catid, this.#groupid);
    // Made once for the whole list; a tap makes its own.
    const lockOf = chapterLocks(subject);
    const chapters = chapter.map((item) => ({
      ...item,
      counts: this.countsOf(catid, item),
      lock: lockOf(item),
      open: ({ currentTarget }: Event) => this.onCourseClick(subject, item, currentTarget as HTMLElement),
    }));
    const picture = SUBJECT_BACKGROUND_IMAGES_MAP[catid] ?? `../images/${DEFAULT_SUB_IMG}.png`;
    const color = SUBJECT_COLORS_MAP[catid] ?? DEFAULT_SUB_COLOR;
    this.renderTemplate(courses({ title: subject.title, picture, color, chapters }), "content_wrapper");
    renderFooter();
    // Must follow the drawing above, because the shares are rendered into elements of the rows.
    this.after(100, () => this.showCourseProgressAsync(catid, chapter));
    guideAndAsk("category", this.life);
  }

  /** The band has the subject's colour; its title moves into the header when the band is scrolled away. */
  protected override setCustomStyles(catid: string): void {
    const wrapper = scroller();
    const title = document.querySelector(".subject_band .sub_title");
    if (!wrapper || !title) return;
    // The band's own colour goes first, then the colour of the subject's marks, then the default.
    const color = SUBJECT_BACKGROUND_COLORS_MAP[catid] ?? SUBJECT_COLORS_MAP[catid] ?? DEFAULT_SUB_COLOR;
    wrapper.style.setProperty("--subject", color);
    document.getElementById("header")?.classList.add("of_subject");
    // The header shows the title exactly while the one in the band is out of sight.
    const show = ([entry]: IntersectionObserverEntry[]) =>
      document.getElementById("title_wrapper")?.classList.toggle("shown", !entry?.isIntersecting);
    // The margin takes 56 pixels off the top, so the title counts as gone once it is above that
    // line.
    const watch = new IntersectionObserver(show, { root: wrapper, rootMargin: "-56px 0px 0px" });
    watch.observe(title);
    // Stops the observer when the view's life ends; it would otherwise go on watching.
    this.life.addEventListener("abort", () => watch.disconnect());
  }

  override onBack(): void {
    using _loading = showProgress();
    openLessons();
  }

  /**
   * The chapter's own numbers go first, and `??` falls back only where one is missing, so a 0 is
   * kept and needs no further lookup.
   */
  private countsOf(catid: string, chapter: Chapter): string[] {
    const { nid, videocount, content_count, ebookcount, testcount, quiz_count } = chapter;
    const counts = {
      [CONTROLLER.getVariable("audioPrep") ? "Audio" : "Video"]: videocount ?? content_count,
      eBook: ebookcount ?? this.#course.getEbookCount(catid, nid, this.#groupid),
      Assignment: testcount ?? quiz_count,
    };
    // Kinds without a number, or with 0, are dropped: 9 videos, no books and 7 assignments give "9
    // Video[s]" and "7 Assignment[s]".
    return Object.entries(counts).flatMap(([name, count]) => (Number(count) ? `${count} ${name}[s]` : []));
  }

  /** Costs a call for each chapter that the student has begun, so the list is there before. */
  private showCourseProgressAsync(catid: string, chapters: readonly Chapter[]): void {
    const viewed = viewedByChapter(catid, this.#groupid);
    for (const { nid } of chapters) {
      const watched = viewed.get(nid)?.size ?? 0;
      // The row already shows 0%, so the count of its resources can be spared.
      if (!watched) continue;
      const total = this.#category.getResourcesCount(catid, nid, this.#groupid);
      const percent = getVideoPercentageCount(watched, total);
      this.renderTemplate(videoview(percent), `course_circle_wrapper_${nid}`);
    }
  }

  private onCourseClick(subject: Subject, chapter: Chapter, button: HTMLElement): void {
    // Another card may have been inserted since the list was drawn.
    const lock = chapterLocks(subject)(chapter);
    // This lock is a plain word and has its own dialog; the others bring their message with them.
    if (lock === "unsubscribed") return showUserSubscriptionError();
    if (lock) return corvane_dialog_show(lock.message);
    // Not `using` here: the progress has to outlast this method, and the callback below takes over
    // ending it.
    const loading = showProgress();
    button.classList.add("opening");
    // The delay lets the browser show the mark on the row before the lookup begins.
    this.after(0, () => {
      using _loading = loading;
      // On success the mark stays on the row, as the screen is about to change.
      if (this.hasContents(chapter.nid)) return CONTROLLER.loadView("Course", chapter.nid);
      button.classList.remove("opening");
      corvane_dialog_show(`There are no ${OBJECT_CHAPTER}s under this ${OBJECT_COURSE}`);
    });
  }

  /**
   * Books are looked up only when there are no topics. A chapter with books alone opens as well.
   */
  private hasContents(courseid: string): boolean {
    const { topic } = this.#course.getChaptersForCourse(courseid);
    return topic.length > 0 || this.#course.getEbooksForCourse(courseid).book.length > 0;
  }
}
