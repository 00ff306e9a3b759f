import { showProgress } from "../../core/life/progress";
import { fromJson, id, list } from "../../core/shape";
import { platform } from "../../native";
import { type Hit, searchEbooks, searchVideos } from "../../services/catalogue/search";
import { OBJECT_USER_GROUPS } from "../../session/session";
import { search_selection_item, searchitems } from "../../widgets/lists/searchresults";
import { openContent } from "../access/opencontent";
import type { HeaderOptions } from "../base/header";
import { platformView } from "../base/platformview";
import { keepScrollPosition, restoreScrollPosition } from "../base/scrollposition";
import { backToCatalogue } from "../base/wayback";
import { OBJECT_COURSE, OBJECT_GROUP } from "../config/constants";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { eachOnce } from "../groups/grouprule";
import { groupsListing } from "../groups/subjects";
import { openEbook } from "./openebook";
import { activeGroup } from "./subjectlist";

/** The contents and e-books that match a text, within the subject or chapter that is open. */
export class SearchView extends platformView<[text: string]> {
  readonly #groupid = activeGroup();
  readonly #place = CONTROLLER.place;

  override getTitle(): string {
    return "Search";
  }

  protected override getHeader(): HeaderOptions {
    return { rightMenu: false };
  }

  protected override renderContent(text: string): void {
    CONTROLLER.origin = { from: "Search", text };
    const tabs = { Videos: () => this.renderVideosSearch(text), eBook: () => this.renderEbooksSearch(text) };
    if (!settings.HIDE_SELECTION_SEARCH)
      this.renderTemplate(search_selection_item(tabs), "header_wrapper", false);
    tabs.Videos();
  }

  renderVideosSearch(text: string): void {
    const open = ({ nid: resourceid, catid, groupid, courseid, chapterid }: Hit) => {
      if (openContent({ catid, groupid, courseid, chapterid, resourceid })) keepScrollPosition();
    };
    using _loading = showProgress();
    this.renderTemplate(searchitems(this.#search(searchVideos, text), open), "content_wrapper");
  }

  renderEbooksSearch(text: string): void {
    this.renderTemplate(searchitems(this.#search(searchEbooks, text), openEbook), "content_wrapper");
  }

  protected override setCustomStyles(): void {
    restoreScrollPosition();
  }

  override onBack(): void {
    backToCatalogue();
  }

  #search(find: typeof searchVideos, text: string): Hit[] {
    const { catid, courseid } = this.#place;
    const keepsToGroup = settings.GROUP_SPECIFIC_DATA && !settings.GROUP_SUBSCRIPTION;
    const chaptersOf = (groupid: string) =>
      fromJson(platform.getRelationsOfType(OBJECT_GROUP, groupid, OBJECT_COURSE), list(id)) ?? [];
    const reach = {
      groups: keepsToGroup ? [this.#groupid] : OBJECT_USER_GROUPS,
      chapters: new Set(OBJECT_USER_GROUPS.flatMap(chaptersOf)),
    };
    const searched = keepsToGroup ? [this.#groupid] : groupsListing(catid, this.#groupid);
    return eachOnce(searched.flatMap((groupid) => find(text, { groupid, catid, courseid }, reach)));
  }
}
