/*
 * Lists the tests of one collection in tabs by state, or today's tests as a single list without
 * tabs. Control runs from render, which settles the collection, through renderContent, which
 * obtains the counts for the tabs, to renderList, which asks for the first page of a tab. That
 * page goes to showFirstPage, which draws it and arranges for further pages to be appended.
 * Whenever a tab is listed, it is also noted in CONTROLLER.origin, where a later render without a
 * collection finds its way back.
 */
import { html } from "lit-html";
import { TESTSERIES_QUIZZES_LIMIT, TESTSERIES_TITLE } from "../../../config/quiz";
import { CONTROLLER } from "../../../core/controller";
import { scrollPage } from "../../../core/dom/page";
import { notice } from "../../../core/markup/notice";
import { type CollectionParams, openCollection } from "../../../core/origin";
import type { TestCounts, TestRow, TestState } from "../../../services/quiz/collection";
import { requireInternet } from "../../../shell/frame/online";
import { renderFooter } from "../../../shell/places/footer";
import { isGranted } from "../../../shell/places/testcollections";
import { offerTour } from "../../../shell/tours/offer";
import { pageOn } from "../../../widgets/lists/paging";
import { requireCardOf } from "../collections/memorycard";
import { checkQuizStatus, inPlaceOf } from "../refusal";
import { startTestClick } from "../start/start";
import { TestsView } from "../testsview";
import { testCard } from "./card.templates";
import { isKept, isTodays, TODAYS_TESTS } from "./collection";
import { checkDownloadStatus } from "./downloads";
import { formatQuizDetails, offerOf } from "./offer";
import { changeGroupFor } from "./othergroup";
import { isResultInPlace, showQuiz } from "./result";
import { offerSchedule } from "./schedule";
import { comingTests, TABS, testList, testseries_selection } from "./series.templates";

/**
 * A string or number stands in for the rows when the request brought none; checkQuizStatus and
 * isGranted tell the cases apart.
 */
type Page = { quiz: TestRow[] } | string | number;

/** The tests of one collection by their state, or today's of all. Without a collection, the last one on its last tab. */
export class TestSeriesView extends TestsView<[collection?: CollectionParams]> {
  readonly #quiz = CONTROLLER.getService("Quiz");
  readonly #subjects = CONTROLLER.getService("Category").getAllCategories().subject;
  readonly #group = CONTROLLER.place.groupid;
  #collection = TODAYS_TESTS;
  /** Today's tests have none, and no tabs. */
  #counts: TestCounts | undefined;

  /**
   * Sets the field before super.render(), because getTitle and renderContent read the collection
   * from there and not from an argument.
   */
  override render(given?: CollectionParams): void {
    const collection = given ?? openCollection(CONTROLLER.origin);
    if (!collection) return CONTROLLER.loadView("TestCollection");
    this.#collection = isTodays(collection) ? TODAYS_TESTS : collection;
    super.render();
  }

  override getTitle(): string {
    return this.#collection.title || TESTSERIES_TITLE;
  }

  protected override renderContent(): void {
    const collection = this.#collection;
    const { origin } = CONTROLLER;
    // Back from a test, the list stands on its tab.
    const tab =
      origin.from === "TestSeries" && origin.collection.nid === collection.nid ? origin.tab : undefined;
    // Replaces CONTROLLER.origin, so the earlier tab has to be read before this. It also means
    // that the origin names this collection even if the counts never arrive.
    this.#noteTab(tab ?? "active");
    renderFooter("TestCollection");
    offerSchedule(collection);
    this.renderTemplate(comingTests, "content_wrapper");
    if (isTodays(collection)) return this.renderList("active");

    const handed = CONTROLLER.getVariable("testCollection_quizcount");
    // Counts handed over by another screen serve once. Cleared here, they can't turn up as the
    // counts of the next collection.
    CONTROLLER.setVariable("testCollection_quizcount", undefined);
    // Takes handed counts and the service's reply alike. On failure the notice's retry goes
    // through render again, so the counts are requested anew.
    const show = (counts: TestCounts | string | number) => {
      if (!checkQuizStatus(counts))
        return this.draw(
          "active",
          inPlaceOf(counts, () => this.render(collection)),
        );
      // Must precede renderList, since draw builds the tabs from this field.
      this.#counts = counts;
      this.renderList(tab ?? "active");
      offerTour("testSeries", this.life);
    };
    if (handed) show(handed);
    else this.#quiz.getTestSeriesCount(collection.nid, this.#group, isKept(collection), this.reply(show));
  }

  /**
   * From a result, the list is loaded without a collection, so render takes it from
   * CONTROLLER.origin and renderContent reopens the tab noted there.
   */
  override onBack(): void {
    if (isResultInPlace()) return CONTROLLER.loadView("TestSeries");
    CONTROLLER.loadView(this.#collection.isNotified ? "AllSubjects" : "TestCollection");
  }

  #noteTab(tab: TestState): void {
    CONTROLLER.origin = { from: "TestSeries", collection: this.#collection, tab };
  }

  /**
   * Draws the placeholder under the chosen tab first, then replaces it with the reply. A retry
   * repeats this tab's request alone and keeps the counts.
   */
  private renderList(state: TestState): void {
    this.#noteTab(state);
    this.draw(state, comingTests);
    const show = (page: Page) => {
      if (checkQuizStatus(page)) this.showFirstPage(state, page.quiz);
      else
        this.draw(
          state,
          inPlaceOf(page, () => this.renderList(state)),
        );
    };
    this.askForPage(state, 0, this.awaitedReply(show));
  }

  private showFirstPage(state: TestState, tests: TestRow[]): void {
    const none = isTodays(this.#collection) ? "No Tests Found" : `No ${TABS[state].title} Tests`;
    const cards = (page: TestRow[]) => page.map((test) => this.card(test, state));
    this.draw(state, tests.length ? testList(cards(tests)) : notice("test", none));
    checkDownloadStatus(tests);
    if (state === "attempted") offerTour("attempted", this.life);

    const end = document.querySelector(".loader_wrp");
    // A first page shorter than the limit is also the last: if the limit were 10, seven tests
    // would end the list here.
    if (!end || tests.length < TESTSERIES_QUIZZES_LIMIT) return;
    // A later page that can't be had is answered with undefined and leaves the cards in place,
    // whereas a failed first page puts a notice there.
    const ask = (page: number, answer: (more?: TestRow[]) => void) => {
      if (!this.canList()) return answer();
      const show = (more: Page) => answer(isGranted(more) ? more.quiz : undefined);
      this.askForPage(state, page, this.newestReply(show));
    };
    // Renders and checks the new rows only; the earlier ones have been through both.
    const append = (more: TestRow[]) => {
      this.renderTemplate(html`${cards(more)}`, "testseries_list", false);
      checkDownloadStatus(more);
    };
    pageOn({ end, last: tests.at(-1)?.nid, ask, append }, this.life);
  }

  /**
   * Pages count from 0. TABS names the service method for each state; today's tests have a request
   * of their own, which ignores the state.
   */
  private askForPage(state: TestState, page: number, answer: (page: Page) => void): void {
    const [collection, limit] = [this.#collection, TESTSERIES_QUIZZES_LIMIT];
    if (isTodays(collection)) this.#quiz.getTodaysActiveQuizzes(page, limit, answer);
    else
      this.#quiz[TABS[state].request](collection.nid, this.#group, isKept(collection), page, limit, answer);
  }

  /**
   * Kept collections can be listed without network. This guards changes of tab and later pages,
   * while the first list is requested regardless.
   */
  private canList(): boolean {
    return isKept(this.#collection) || requireInternet();
  }

  private draw(state: TestState, list: unknown): void {
    const choose = (chosen: TestState) => this.canList() && this.renderList(chosen);
    const tabs = this.#counts && testseries_selection(this.#counts, state, choose);
    // Read before rendering, which may replace the focused tab. Focus then moves to the chosen
    // tab, but only if a tab had it, so that loading a list doesn't pull it from elsewhere.
    const hadFocus = document.activeElement?.getAttribute("role") === "tab";
    this.renderTemplate(html`${tabs}<main class="test_series">${list}</main>`, "content_wrapper");
    scrollPage();
    if (hadFocus) document.getElementById(state)?.focus();
  }

  private card(test: TestRow, state: TestState) {
    const { life } = this;
    const own = this.#collection;
    const collections = isTodays(own) ? test.test_collection_nids : [own.nid];
    // One of today's tests may be in several collections. With ["12", "34"] it starts under "12",
    // while the card receives "12,34".
    const [collection = ""] = collections;
    const start = () => {
      // Network comes first, so requireCardOf isn't reached without it.
      if (isTodays(own) && !(requireInternet() && requireCardOf(collection))) return;
      // A missed test skips the change of group and passes no groups, so startTestClick falls back
      // on the active one.
      if (state === "missed") startTestClick({ test, collection, life });
      else if (!changeGroupFor(test, collection))
        startTestClick({ test, collection, life, groups: test.groups });
    };
    const isUnfinished = () => this.#quiz.hasUnfinishedAnswers(test.nid);
    // The test's own value wins whenever it isn't empty: "0" on the test beats "1" on the
    // collection, as "0" is a truthy string.
    const isSubscribed = (test.subscription || own.subscription) === "1";
    const origin = { collections: test.test_collection_titles, group: test.group_display_name };
    return testCard({
      test,
      state,
      collection: collections.join(),
      offer: offerOf(test, state, isSubscribed, isUnfinished),
      details: formatQuizDetails(test, this.#subjects),
      origin: state === "active" ? origin : undefined,
      actions: {
        start,
        buy: () => this.handleBuyNowClick(),
        report: () => showQuiz(test.nid, { life, onReport: () => renderFooter("TestCollection") }),
        paper: () => requireInternet() && CONTROLLER.loadView("QuestionPapers", test.nid),
      },
    });
  }
}
