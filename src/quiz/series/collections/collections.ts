/*
 * Shows the collections of one group at a time, with tabs for changing the group, and opens a
 * collection's tests. A list comes from the caller or from the Quiz service, passes the device and
 * stream filters, and ends in #rows, from which draw builds the page anew. Kept collections are
 * then counted again, and the first difference starts a sync that the header shows. Opening a
 * collection fetches its test counts first and hands them to the next view through a controller
 * variable.
 */
import { html, nothing } from "lit-html";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { beginApproach } from "../../../core/life/life";
import { sum } from "../../../core/lists";
import { notice } from "../../../core/markup/notice";
import type { CollectionParams } from "../../../core/origin";
import { platform } from "../../../native";
import { storedProducts } from "../../../services/account/products";
import { syncContent } from "../../../services/catalogue/cache";
import type { TestCollection } from "../../../services/quiz/collection";
import { OBJECT_USER_ID, USER_PRODUCT_TYPE } from "../../../session/session";
import type { HeaderOptions } from "../../../shell/frame/header";
import { requireInternet } from "../../../shell/frame/online";
import { getChoosenGroups, getGroupInfo, orderUserGroups } from "../../../shell/groups/groups";
import { leaveLanding, renderFooter } from "../../../shell/places/footer";
import { canListCollections, isGranted } from "../../../shell/places/testcollections";
import { setUserProductType } from "../../../shell/student/product";
import { offerTour } from "../../../shell/tours/offer";
import { groupTabs } from "../../../widgets/controls/grouptabs";
import { isKept, isTodays } from "../list/collection";
import { inPlaceOf } from "../refusal";
import { TestsView } from "../testsview";
import { type Row, test_collection } from "./collections.templates";
import { isPresentInSDCard, requireCard } from "./memorycard";
import { collectionsOfStream, getTestCollectionsToDisplay } from "./selection";

/** Milliseconds between two looks at the native part's sync. */
const SYNC_WATCH = 1000;

/** The Test tab: the collections of the active group. One whose id it is given opens at once. */
export class TestCollectionView extends TestsView<[target?: string]> {
  readonly #quiz = CONTROLLER.getService("Quiz");
  readonly #groups = getGroupInfo(orderUserGroups(getChoosenGroups()));
  /**
   * The group whose tab is marked and whose counts are asked for. A change of tab alters it only
   * after a granted reply, so after a failed request it still matches the rows on display.
   */
  #group = "";
  #rows: Row[] = [];
  /**
   * Set once per view and never reset: it limits the sync to one run and tells the header to show
   * it.
   */
  #hasSynced = false;
  /**
   * Read while the view is being made, because renderContent overwrites the origin.
   */
  readonly #isNotified = CONTROLLER.origin.from === "Notifications";

  override render(target?: string): void {
    setUserProductType(true);
    super.render(target);
  }

  override getTitle(): string {
    return "Start a Test";
  }

  protected override getHeader(): HeaderOptions {
    return {
      search: false,
      rightMenu: { notes: false, checkSdcard: USER_PRODUCT_TYPE === "offline" },
      sync: this.#hasSynced,
      onSync: syncContent,
    };
  }

  protected override renderContent(target?: string): void {
    CONTROLLER.enter({});
    CONTROLLER.origin = { from: "TestCollection" };
    CONTROLLER.setVariable("audioPrep", false);
    renderFooter("TestCollection");

    const active = CONTROLLER.place.groupid;
    // A list that the caller has left is taken once and cleared, so a later visit asks the service
    // again.
    const handed = CONTROLLER.getVariable("testCollectiondata") || [];
    CONTROLLER.setVariable("testCollectiondata", undefined);
    // The active group wins if it is still among the chosen ones, then the first group of the
    // tabs. Without groups the active id stays.
    this.#group = getChoosenGroups().includes(active) ? active : (this.#groups[0]?.nid ?? active);
    this.draw();
    // The handed list is used only if the active group was kept; after a fallback to another group
    // it would sit under the wrong tab.
    if (handed.length && this.#group === active) this.renderTestCollections(handed, target);
    else this.openGroup(this.#group, target);
  }

  override onBack(): void {
    if (CONTROLLER.getVariable("showtestcollectionforclassroomgroup")) {
      CONTROLLER.setVariable("showtestcollectionforclassroomgroup", false);
    }
    leaveLanding("TestCollection");
  }

  private openGroup(group: string, target?: string): void {
    // A list on display stays.
    const showFailure = (result?: unknown) => {
      if (!this.#rows.length) this.draw(inPlaceOf(result, () => this.openGroup(group, target)));
    };
    if (!canListCollections()) return showFailure();
    this.#quiz.getTestCollection(
      group,
      this.awaitedReply((result) => {
        if (!isGranted(result)) return showFailure(result);
        this.#group = group;
        CONTROLLER.enter({ groupid: group });
        // Each group may have come with a product of its own.
        setUserProductType(true);
        this.renderTestCollections(result, target);
      }),
    );
  }

  private renderTestCollections(all: TestCollection[], target?: string): void {
    const isFromDevice = settings.OFFLINE_TEST_SERIES && !platform.getNetworkState();
    const visible = isFromDevice ? getTestCollectionsToDisplay(all, getSubscribedTestCollection()) : all;
    const groupnames = this.#groups.map(({ groupname }) => groupname);
    this.#rows = collectionsOfStream(visible, groupnames).map((collection) => ({
      ...collection,
      isDisabled: !isPresentInSDCard(collection),
    }));
    this.draw(this.#rows.length ? nothing : notice("test", "No Tests Found"));

    // The target is sought in the filtered rows, so an id that was filtered out opens nothing and
    // the tour is offered instead.
    const wanted = this.#rows.find(({ nid }) => nid === target);
    if (wanted) this.renderTestSeriesView({ ...wanted, isNotified: this.#isNotified });
    else offerTour("testCollection", this.life);
    for (const row of this.#rows.filter(isKept)) this.checkCount(row);
    CONTROLLER.prepareView("TestSeries");
  }

  private draw(below: unknown = nothing): void {
    // The checks run from left to right and stop at the first that fails; requireCard itself tells
    // the student about a missing card.
    const open = (collection: CollectionParams) =>
      requireCard(collection) && canListCollections() && this.renderTestSeriesView(collection);
    const tabs = groupTabs(this.#groups, this.#group, (nid) => this.openGroup(nid));
    this.renderTemplate(html`${tabs}${test_collection(this.#rows, open)}${below}`, "content_wrapper");
  }

  /** Where the portal counts other tests than the list, the device's copy is behind. */
  private checkCount(row: Row): void {
    this.#quiz.getTestSeriesCount(
      row.nid,
      this.#group,
      true,
      this.reply((counts) => {
        // After a change of group #rows holds other objects, so a late reply for an old row is
        // dropped here, as is a reply that isn't an object.
        if (typeof counts !== "object" || !this.#rows.includes(row)) return;
        // With 3 active, 2 upcoming, 5 attempted and 4 missed the portal counts 14; a row that
        // lists 12 is set to 14 and marked as syncing.
        const quiz_count = sum([counts.active, counts.upcoming, counts.attempted, counts.missed]);
        if (quiz_count === row.quiz_count) return;
        Object.assign(row, { quiz_count, isSyncing: true });
        this.draw();
        this.testCollectionSync();
      }),
    );
  }

  private testCollectionSync(): void {
    if (this.#hasSynced) return;
    this.#hasSynced = true;
    syncContent();
    this.renderHeader();
    showSync();
    this.every(SYNC_WATCH, showSync);
  }

  private renderTestSeriesView(collection: CollectionParams): void {
    if (isTodays(collection)) {
      if (requireInternet()) CONTROLLER.loadView("TestSeries", collection);
      return;
    }
    const approach = beginApproach();
    this.#quiz.getTestSeriesCount(
      collection.nid,
      this.#group,
      isKept(collection),
      this.awaitedReply((counts) => {
        if (approach.aborted || !isGranted(counts)) return;
        CONTROLLER.setVariable("testCollection_quizcount", counts);
        CONTROLLER.loadView("TestSeries", collection);
      }),
    );
  }
}

/**
 * The native part answers with the string "1" while it syncs. Either element may be absent from
 * the page, hence the optional calls.
 */
function showSync(): void {
  const isSyncing = platform.isDataSyncHappening() === "1";
  document.getElementById("sync_icon")?.classList.toggle("sync_rotate", isSyncing);
  document.querySelector(".syncing")?.classList.toggle("hidden", !isSyncing);
}

/** The ids of the collections that the device knows to be bought. */
function getSubscribedTestCollection(): string[] {
  const service = CONTROLLER.getService("Settings");
  // The models of the stored products are flattened and freed of duplicates, so each sku is looked
  // up once; a product without a model adds nothing.
  const skus = new Set(storedProducts().flatMap(({ model }) => model || []));
  return [...skus]
    .flatMap((sku) => service.getUserSubscriptions(OBJECT_USER_ID, "", "", "", sku) ?? [])
    .flatMap(({ collection_id }) => collection_id || []);
}
