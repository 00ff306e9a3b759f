/*
 * Looks up a text among lectures and e-books and lists the hits under two tabs. Drawing the page
 * starts with the videos; each tab goes through showHits, which empties the list, shows the
 * progress indicator and runs the search 200 ms later, after which renderHits draws. The scope
 * taken when the view is created limits the search and also decides where back leads.
 */
import { CONTROLLER } from "../../../core/controller";
import { showProgress } from "../../../core/life/progress";
import { type Hit, type Scope, searchEbooks, searchVideos } from "../../../services/catalogue/search";
import { checkWatchedHours } from "../../../shell/access/watchhours";
import { MavrinView } from "../../../shell/frame/mavrinview";
import { hideFooter, openLessons } from "../../../shell/places/footer";
import { search_selection_item, searchitems } from "../../../widgets/lists/searchresults";
import { openEbook, openVideo } from "./openhit";

/** The lectures and e-books that match a text, within the subject or chapter that is open. */
export class SearchView extends MavrinView<[text: string]> {
  readonly #scope: Scope = CONTROLLER.place;
  #cancel = () => {};

  override getTitle(text: string): string {
    return `"${text.toUpperCase()}"`;
  }

  protected override getHeader() {
    return { rightMenu: false as const };
  }

  protected override renderContent(text: string): void {
    CONTROLLER.origin = { from: "Search", text };
    const VIDEOS = () => this.showHits(() => searchVideos(text, this.#scope), openVideo);
    const EBOOKS = () => this.showHits(() => searchEbooks(text, this.#scope), openEbook);
    this.renderTemplate(search_selection_item({ VIDEOS, EBOOKS }), "header_wrapper", false);
    hideFooter();
    VIDEOS();
  }

  override onBack(): void {
    const { catid, courseid } = this.#scope;
    // Without a subject back goes to the lessons, with a chapter to that chapter, and with a
    // subject alone to the subject.
    if (!catid) openLessons();
    else if (courseid) CONTROLLER.loadView("Course", courseid);
    else CONTROLLER.loadView("Category", catid);
  }

  /** The page stands still for a search, so the progress indicator shows first. */
  private showHits(search: () => Hit[], open: (hit: Hit) => void): void {
    // Two quick taps would otherwise run both searches. This is also called when the earlier
    // search is long done, so cancelling and closing must bear being repeated.
    this.#cancel();
    document.getElementById("content_wrapper")?.replaceChildren();
    const progress = showProgress();
    const cancel = this.after(200, () => {
      // Closes the indicator when the block ends, even if the search throws.
      using _loading = progress;
      this.renderHits(search, open);
    });
    this.#cancel = () => {
      cancel();
      progress.close();
    };
  }

  private renderHits(search: () => Hit[], open: (hit: Hit) => void): void {
    this.renderTemplate(searchitems(search(), open), "content_wrapper");
    checkWatchedHours();
  }
}
