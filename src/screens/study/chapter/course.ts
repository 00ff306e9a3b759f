/*
 * Shows one chapter: its topics with their lectures, the card of the lecture to go on with, and
 * the tabs that lead to books and tests. `renderContent` first notes the chapter's id, which the
 * other methods read, then draws the tabs and the list with empty rows, fills the rows, and at
 * last opens another list if one is called for. Taps on a row or the card meet in `openLecture`,
 * those on the tabs in `openList`. The scroll position is kept outside the view, so that a later
 * drawing can return to it.
 */
import { OBJECT_COURSE } from "../../../config/constants";
import { settings } from "../../../config/settings";
import { LEARN_MORE_CATID } from "../../../config/subjects";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import { scroller } from "../../../core/dom/page";
import { beginApproach } from "../../../core/life/life";
import { showProgress } from "../../../core/life/progress";
import { notice } from "../../../core/markup/notice";
import { platform } from "../../../native";
import { storedProducts } from "../../../services/account/products";
import type { Product } from "../../../services/catalogue/records";
import { checkCourseSubscribtion } from "../../../services/catalogue/subscriptions";
import { getVideoPercentageCount, type Viewing, viewingsBelow } from "../../../services/catalogue/viewings";
import { chosenGroup } from "../../../session/chosengroup";
import { hasRollNumber, USER_PRODUCT_TYPE } from "../../../session/session";
import { checkWatchedHours } from "../../../shell/access/watchhours";
import { bindRedownloadResourceClick } from "../../../shell/downloads/control";
import { trackClick } from "../../../shell/frame/analytics";
import { MavrinView } from "../../../shell/frame/mavrinview";
import { requireInternet } from "../../../shell/frame/online";
import type { ResourceParams } from "../../../shell/links/resourceparams";
import { renderFooter } from "../../../shell/places/footer";
import { productsFor } from "../../../shell/student/productrule";
import { showViews } from "../../../widgets/controls/poster";
import { fillRows, type RowPlaces, rowPlaces, scrollBack } from "../../../widgets/lists/longlist";
import { chapterBookmarks } from "../../bookmarks/chapterbookmarks";
import { openResource, prepareLecture, setMediaTitles } from "../../resource/openresource";
import { askForRating, guideAndAsk } from "../feedback/rating";
import { studyState } from "../state";
import { chapter, contentitem, lastseencard, markTab, tabbar } from "./course.templates";
import { arrangeTabs, type ChapterCase, type ChapterList } from "./tabs";
import { type ContentItem, getResourcesWithChapter, type LastSeen, lastSeen, type TopicItem } from "./topics";
import "../../../widgets/lists/lastseen.css";
import "./course.css";

/** What the student comes for: back from a test or a book, or from the end of a lecture. */
type Wanted = "tests" | "ebooks" | "forum";

/** The rows' places in the list when `SCROLL_POSITION` was noted. */
let placesWhenLeft: RowPlaces = [];

/** A chapter: its lectures by topic, and the ways to its books, tests and documents. */
export class CourseView extends MavrinView<[courseid: string, wanted?: Wanted]> {
  readonly #course = CONTROLLER.getService("Course");
  /**
   * Subject and group are read once, when the view is made; a later change of `CONTROLLER.place`
   * doesn't reach them.
   */
  readonly #catid = CONTROLLER.place.catid;
  readonly #groupid = CONTROLLER.place.groupid;
  /**
   * Empty until `renderContent` sets it; `getTitle` therefore uses its parameter instead.
   */
  #courseid = "";

  override getTitle(courseid: string): string {
    return this.#course.getTitle(this.#catid, courseid, this.#groupid);
  }

  protected override getHeader() {
    return {
      subtitle: CONTROLLER.getService("Category").getTitle(this.#catid),
      rightMenu: { checkSdcard: USER_PRODUCT_TYPE === "offline" },
    };
  }

  protected override renderContent(courseid: string, wanted?: Wanted): void {
    askForRating("course");
    // `using` ends the progress indicator when the method is left, by an exception too.
    using _loading = showProgress();
    // Must come before `topicsWith` and `describeChapter`, which take the chapter from this field.
    this.#courseid = courseid;
    CONTROLLER.enter({ catid: this.#catid, courseid });
    CONTROLLER.origin = { from: "Course" };
    checkWatchedHours();

    const viewings = viewingsBelow(courseid, "course", this.#groupid);
    const topics = this.topicsWith(viewings);
    // The Learn More subject never gets a card, whatever was watched in it.
    const last = this.#catid === LEARN_MORE_CATID ? undefined : lastSeen(topics, viewings);
    const { tabs, opens } = arrangeTabs(this.describeChapter(wanted));
    if (tabs.length) {
      const bar = tabbar(tabs, CONTROLLER.getVariable("audioPrep") === true, (tab) => this.openList(tab));
      this.renderTemplate(bar, "header_wrapper", false);
    }
    // The forum's button is offered only where the chapter opens with its lectures, not where
    // another list takes their place at once.
    this.renderTemplate(
      chapter({
        topics,
        card: last && this.cardFor(last),
        ask: opens === "videos" ? () => this.renderForum() : undefined,
      }),
      "content_wrapper",
    );
    renderFooter();
    if (last) showViews(last.resource.nid, this.life);
    // Comes before the rows are filled, which is why the places noted for the rows are handed over
    // together with the scroll position.
    if (opens !== "documents") this.restorePlace();
    this.renderRows(topics);
    for (const list of document.querySelectorAll(".topic_video_list"))
      bindRedownloadResourceClick(list, "content");
    this.after(300, prepareLecture);
    guideAndAsk("course", this.life);

    // The lectures are on display first. Another tab is marked only when its list can open: if the
    // books are refused for want of a network, the mark stays here.
    markTab("videos");
    // For "videos", `openList` would load this same view again, and that without end.
    if (opens !== "videos") this.openList(opens);
    // `describeChapter` doesn't pass this wish on, so the chapter has been arranged as usual
    // before the forum is opened.
    if (wanted === "forum") this.renderForum();
  }

  override onBack(): void {
    CONTROLLER.loadView("Category", this.#catid);
  }

  private renderRows(topics: readonly TopicItem[]): void {
    const place = { catid: this.#catid, groupid: this.#groupid, courseid: this.#courseid };
    // Without topics or a network this stays undefined; the optional call below then gives no
    // button, and the row is drawn without one.
    const bookmark =
      topics.length && platform.getNetworkState() ? chapterBookmarks(place, this.life) : undefined;
    // One function for each row, in the order in which the rows were drawn. A row's template is
    // built only when its function is called.
    const contents = topics.flatMap((topic) =>
      topic.content.map(
        (item) => () =>
          contentitem(item, bookmark?.(item, topic.nid), (button) =>
            this.onResourceClick(topic, item, button),
          ),
      ),
    );
    // The download states are asked for 3 seconds after `fillRows` calls back, not while the rows
    // are being filled.
    fillRows(contents, this.life, () => this.after(3000, () => showDownloads(topics)));
  }

  /**
   * Position and row places belong together and are noted in one go. Without a scroller the
   * position is undefined, and `restorePlace` then does nothing.
   */
  private notePlace(): void {
    studyState.SCROLL_POSITION = scroller()?.scrollTop;
    placesWhenLeft = rowPlaces();
  }

  /** The list stands where the student left it for a lecture. */
  private restorePlace(): void {
    // Compares with undefined, since 0 is a position too: the top of the list.
    if (studyState.SCROLL_POSITION === undefined) return;
    scrollBack(studyState.SCROLL_POSITION, placesWhenLeft);
    // The position serves once; otherwise each later drawing would scroll there again.
    studyState.SCROLL_POSITION = undefined;
  }

  private topicsWith(viewings: Viewing[]): TopicItem[] {
    const chapter = this.#course.getOffsetForCourse(this.#catid, this.#courseid, this.#groupid);
    const { topic } = this.#course.getChaptersForCourse(this.#courseid);
    const contentOf = (nid: string) => CONTROLLER.getService("Chapter").getResourcesForChapter(nid).content;
    return getResourcesWithChapter(topic, chapter && chapter.offset, contentOf, viewings);
  }

  /**
   * Gathers the counts by which `arrangeTabs` decides.
   */
  private describeChapter(wanted?: Wanted): ChapterCase {
    const category = CONTROLLER.getService("Category");
    return {
      contents: category.getResourcesCount(this.#catid, this.#courseid, this.#groupid),
      ebooks: this.#course.getEbooksForCourse(this.#courseid).book.length,
      quizzes: this.#course.getQuizForCourse(this.#courseid).quiz.length,
      isLearnMore: this.#catid === LEARN_MORE_CATID,
      product: boughtProducts()[0]?.title,
      wanted: wanted === "forum" ? undefined : wanted,
    };
  }

  private cardFor({ resource, position, chapterid, chapterTitle }: LastSeen) {
    // Rating is open to subscribers of the chapter, and in the subject `PYP_NID` also to whoever
    // has a roll number.
    const mayRate =
      checkCourseSubscribtion(this.#courseid) || (hasRollNumber() && this.#catid === settings.PYP_NID);
    // The feedback is looked up only where the buttons are shown. The empty array leaves
    // `feedback` undefined, and so `status` as well.
    const [feedback] = mayRate ? CONTROLLER.getService("Resource").getVideoFeedback(resource.nid) : [];
    const params = { ...this.paramsFor(chapterid, resource.nid), chapterTitle };
    return lastseencard({
      resource,
      poster: CONTROLLER.getService("ContentUtils").getResourcePosterPath(resource.nid),
      played: getVideoPercentageCount(position, Number(resource.duration)),
      mayRate,
      status: feedback?.status,
      open: (button) => this.openLecture(params, button),
      rate: (status) => this.rate(resource.nid, status),
      share: () => this.share(params),
    });
  }

  /**
   * The feedback code is loaded with the first rating. The student may have left the chapter by
   * then, hence the look at `life` after the import.
   */
  private async rate(nid: string, status: "0" | "1"): Promise<void> {
    const { onVideoFeedbackClick } = await import("../feedback/feedback");
    if (!this.life.aborted) onVideoFeedbackClick(nid, status, this.life);
  }

  private async share(params: ResourceParams): Promise<void> {
    const { shareVideo } = await import("../../../shell/links/share");
    await shareVideo(params);
  }

  /**
   * The titles are set from the whole topic, not just the tapped item, and before `openLecture`
   * begins.
   */
  private onResourceClick(topic: TopicItem, item: ContentItem, button: Element): void {
    trackClick("Learn_Screen_Video", "Learn Screen", "Learn_Video");
    setMediaTitles(topic.content, item);
    this.openLecture(this.paramsFor(topic.nid, item.nid), button);
  }

  /**
   * The button is marked at once, and the opening is put off to a later task, so that the mark can
   * be painted first. If `openResource` returns false, the mark is taken back and no place is
   * noted.
   */
  private openLecture(params: ResourceParams, button: Element): void {
    button.classList.add("opening");
    this.after(0, () => {
      const isOpening = openResource(params);
      if (isOpening) this.notePlace();
      else button.classList.remove("opening");
    });
  }

  private paramsFor(chapterid: string, resourceid: string): ResourceParams {
    return { catid: this.#catid, groupid: this.#groupid, courseid: this.#courseid, chapterid, resourceid };
  }

  /**
   * The last case is "videos": the chapter is loaded anew without a wish. That brings the lectures
   * back after the test list has replaced them.
   */
  private openList(list: ChapterList): void {
    if (list === "ebooks") this.onEbookClick();
    else if (list === "tests") this.onQuizClick();
    else if (list === "documents") this.onSupportDocsClick();
    else CONTROLLER.loadView("Course", this.#courseid);
  }

  private onEbookClick(): void {
    // Only the "online" product type is refused here; the others go on to the count of books even
    // without a network.
    if (USER_PRODUCT_TYPE === "online" && !platform.getNetworkState()) {
      const reason = "Internet is required to view ebooks";
      // A chapter without lectures has nothing else to show.
      const list = document.getElementById("chapter_content_wrapper");
      if (list && !list.childElementCount) this.renderTemplate(notice("offline", reason), list);
      return corvane_dialog_show(reason);
    }
    if (!this.#course.getEbooksForCourse(this.#courseid).book.length) {
      return corvane_dialog_show(`There are no eBooks under this ${OBJECT_COURSE}`);
    }
    // Marked only after both refusals above, so that a tap in vain leaves the selected tab as it
    // was.
    markTab("ebooks");
    CONTROLLER.loadView("EbookList", this.#courseid);
  }

  /**
   * The code of the list and the "Quiz" service are loaded side by side, and both must be there
   * before the list is drawn. Nothing is drawn if the chapter was left meanwhile.
   */
  private async onQuizClick(): Promise<void> {
    const [{ showTestList }] = await Promise.all([import("./testlist"), CONTROLLER.loadServices("Quiz")]);
    if (!this.life.aborted) await showTestList(this.#courseid, this.life);
  }

  private onSupportDocsClick(): void {
    markTab("documents");
    CONTROLLER.loadView("SupportDocsList");
  }

  /**
   * The progress indicator lives as long as the approach. If that is aborted within the 200 ms,
   * the forum isn't loaded any more.
   */
  private renderForum(): void {
    if (!requireInternet()) return;
    const approach = beginApproach();
    showProgress("Loading...", approach);
    this.after(200, () => approach.aborted || CONTROLLER.loadView("AskAnExpert"));
  }
}

/**
 * Does nothing for the "online" type or where nothing was bought in the chosen group; else the
 * items of all topics are checked in one call.
 */
function showDownloads(topics: readonly TopicItem[]): void {
  if (USER_PRODUCT_TYPE === "online" || !boughtProducts().length) return;
  CONTROLLER.getService("ContentUtils").checkDownloadStatus(topics.flatMap(({ content }) => content));
}

function boughtProducts(): Product[] {
  const products = storedProducts();
  return productsFor(products, chosenGroup());
}
