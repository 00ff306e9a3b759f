import { corvane_dialog_show } from "../../core/dialogs";
import { platform } from "../../native";
import { storedProducts } from "../../services/account/products";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { handleBuyNowClick } from "../access/buynow";
import { checkUserSubscription } from "../access/gate";
import { chapterState } from "../base/chapterstate";
import { type HeaderOptions, renderHeader } from "../base/header";
import { platformView } from "../base/platformview";
import { openDashboardMenu } from "../base/rightmenu";
import { forgetScrollPosition } from "../base/scrollposition";
import { CATEGORY_PAGE_TITLE, COURSE_PAGE_TITLE, OBJECT_CATEGORY, OBJECT_COURSE } from "../config/constants";
import { USER_SUBSCRIPTION_ERROR } from "../config/messages";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { keepsFiles, resumeDownloadProgress } from "../downloads/counters";
import { downloadAllResourcesDialog } from "../downloads/dialogs";
import { checkMultipleParentGroups } from "../groups/groups";
import { enterGroup, setUserProductType } from "../groups/product";
import { categories, noSubjects, selection_wrapper } from "./allsubjects.templates";
import { activeGroup, listSubjects, onlySubject, type Tile } from "./subjectlist";

/** The subjects of the active group, as tiles. */
export class AllSubjectsView extends platformView {
  override readonly isBeginning = true;

  override getTitle(): string {
    return CATEGORY_PAGE_TITLE;
  }

  protected override getHeader(): HeaderOptions {
    const isBelowHome = settings.HOME_PAGE_ENABLED || settings.PROJECT_TITLE === "Kelsu";
    const hasDashboard = settings.DASHBOARD_ENABLE;
    const hasTwoClasses = checkMultipleParentGroups().length === 2;
    return {
      back: isBelowHome,
      menu: hasDashboard && !isBelowHome ? openDashboardMenu : undefined,
      notifications: !isBelowHome,
      sync: true,
      rightMenu: {
        notes: false,
        items: [
          ...(hasDashboard ? ["dashboard" as const] : []),
          ...(hasTwoClasses ? ["choose-class" as const] : []),
        ],
      },
    };
  }

  protected override renderContent(): void {
    forgetScrollPosition();
    CONTROLLER.enter({});
    CONTROLLER.origin = { from: "AllSubjects" };
    chapterState.list = "AllSubjects";
    const groupid = activeGroup();
    // The tests may have left a product type of their own.
    setUserProductType();
    const list = listSubjects(groupid);
    const only = onlySubject(list.tiles);
    if (only) this.#open(only);
    else this.#draw(list);
  }

  #draw({ tiles, groups }: ReturnType<typeof listSubjects>): void {
    const hasTabs = settings.GROUP_SELECTION_TAB && groups.length > 1;
    if (hasTabs) {
      this.renderTemplate(
        selection_wrapper(groups, activeGroup(), (nid) => this.onSelectedItemClick(nid)),
        "content_wrapper",
      );
    }
    this.renderTemplate(tiles.length ? this.#tiles(tiles) : this.#emptyList(), "content_wrapper", !hasTabs);
    resumeDownloadProgress(OBJECT_CATEGORY);
    CONTROLLER.prepareView("Category");
  }

  protected override setCustomStyles(): void {}

  onSelectedItemClick(groupid: string): void {
    enterGroup({ groupid });
    // An empty list may have changed the header.
    this.renderHeader();
    this.checkNotifications();
    this.#draw(listSubjects(groupid));
    document.getElementById(`group_${groupid}`)?.focus();
  }

  override onBack(): void {
    if (settings.FIRST_SCREEN === "HomePage") CONTROLLER.loadView("HomePage");
    else platform.closeApplication();
  }

  #tiles(tiles: Tile[]) {
    const download = ({ nid }: Tile) => downloadAllResourcesDialog("Choose action", OBJECT_CATEGORY, nid);
    return categories({
      tiles: tiles.filter(({ nid }) => settings.PROJECT_TITLE !== "Ostrevel" || nid !== "356000"),
      isWide: settings.MAINTAIN_CATEGORY_IMG_PRESET && settings.NEW_ALLSUBJECTS_PAGE,
      open: (tile, element) => {
        if (!tile.courseslength)
          return corvane_dialog_show(`There are no ${OBJECT_COURSE}s under this ${OBJECT_CATEGORY}`);
        element.classList.add("opening");
        this.#open(tile);
      },
      download: settings.ALLOW_CATEGORY_DOWNLOAD && keepsFiles() ? download : undefined,
    });
  }

  #emptyList() {
    if (!settings.SUBSCRIBED_COURSE || checkUserSubscription())
      return noSubjects(`There are no ${OBJECT_CATEGORY}s yet.`);
    renderHeader(COURSE_PAGE_TITLE, { ...this.getHeader(), search: false, rightMenu: false });
    this.checkNotifications();
    return noSubjects(USER_SUBSCRIPTION_ERROR(), mayBuy() ? handleBuyNowClick : undefined);
  }

  #open({ nid, batchid }: Tile): void {
    CONTROLLER.enter({ catid: nid });
    if (batchid) CONTROLLER.setVariable("activebatchid", batchid);
    CONTROLLER.loadView("Category", nid);
  }
}

/** Who has a course, or memory cards, has nothing to buy here. */
function mayBuy(): boolean {
  const [product] = storedProducts();
  return product !== undefined && USER_PRODUCT_TYPE !== "offline" && !product.type.includes("course");
}
