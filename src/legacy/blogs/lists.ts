/*
 * Draws the two paged lists of blogs, a learner's own and all, under a pair of tabs. Opening a
 * list draws the tabs with an empty wrapper, then fetches a page from the blog service and fills
 * the wrapper with rows and a pager. The pager fetches within the same view, while a tab loads the
 * other view. A row opens the comments and hands over list type and page, so that back can return
 * there.
 */
import { html, nothing } from "lit-html";
import { corvane_dialog_show } from "../../core/dialogs";
import { scrollPage } from "../../core/dom/page";
import { showProgress } from "../../core/life/progress";
import { icon } from "../../core/markup/icons";
import { notice, notLoaded } from "../../core/markup/notice";
import { readRecord } from "../../core/objectstore";
import { OBJECT_GROUP } from "../../generic/config/constants";
import { settings } from "../../generic/config/settings";
import { CONTROLLER } from "../../generic/controller";
import { Group } from "../../services/catalogue/records";
import { OBJECT_USER_GROUPS, OBJECT_USER_ID } from "../../session/session";
import { requireInternet } from "../../shell/frame/online";
import { postBody } from "../../widgets/forum/body";
import { PAGE_SIZE, pagingBar, totalOf } from "../posts/paging";
import { commentCount } from "../posts/thread.templates";
import { BlogsView, type ListType, openList } from "./blogsview";
import type { Blog } from "./records";
import { activeAmong, blogcreated, commentscount } from "./rules";

abstract class BlogListView extends BlogsView<[page?: number]> {
  protected abstract readonly type: ListType;

  protected override renderContent(page = 0): void {
    // Comes first, as the rows or the notice below are drawn into the wrapper that it contains.
    this.show(blog_selection(this.type));
    // The page that the view opens with gets a notice with a retry when it fails. For a page
    // chosen in the pager the false is ignored, and the old rows stay.
    if (this.renderPage(page)) return;
    this.renderTemplate(
      notLoaded("The blogs could not be loaded.", () => this.renderContent(page)),
      "blogs_listwrapper",
    );
  }

  /** False when the page hasn't come. */
  private renderPage(page: number): boolean {
    if (!requireInternet()) return false;
    // Disposed on leaving the method by any path, so the progress display can't outlast the
    // request.
    using _loading = showProgress();
    const result = CONTROLLER.getService("Blogs").getAllBlogs(listRequest(this.type), page);
    // The result's type tells the cases apart: the number 403, a text to show, or an object with
    // blogs.
    if (result === 403) CONTROLLER.getService("User").loginOnline();
    else if (typeof result === "string") corvane_dialog_show(result);
    else this.renderBlogs(result.blogs, page);
    return typeof result === "object";
  }

  private renderBlogs(blogs: Blog[], page: number): void {
    const getCommentsofblog = (blog: Blog) =>
      requireInternet() &&
      CONTROLLER.loadView("BlogComments", { blogswithcomments: { ...blog, page, type: this.type } });
    const list = html`
      ${blogs.map((blog) => row(blog, () => getCommentsofblog(blog)))}
      ${blogs.length ? nothing : notice("note", "No Blogs")}
      ${pagingBar(totalOf(blogs), page, (chosen) => this.renderPage(chosen))}`;
    this.renderTemplate(list, "blogs_listwrapper");
    scrollPage();
  }
}

export class MyBlogsView extends BlogListView {
  protected override readonly type = "myblogs";
}

export class AllBlogsView extends BlogListView {
  protected override readonly type = "allblogs";
}

function listRequest(type: ListType) {
  const all = type === "allblogs";
  return {
    uid: OBJECT_USER_ID,
    status: all ? "1" : undefined,
    limits: String(PAGE_SIZE),
    group: settings.MULTIPLE_GROUP_SUPPORT ? getUserActiveGroups().join(",") : undefined,
    all: String(all),
  };
}

function getUserActiveGroups(): string[] {
  const read = (nid = "") => readRecord(OBJECT_GROUP, nid, Group);
  // A user group without a stored record becomes [] and drops out. An unset active group is read
  // as nid "", and a missing record gives the title "". Without main groups the programme filter
  // is off.
  return activeAmong(
    OBJECT_USER_GROUPS.flatMap((nid) => read(nid) ?? []),
    read(CONTROLLER.getVariable("activegroupid"))?.title ?? "",
    settings.MAIN_GROUPS.length ? settings.PROGRAMME_CODES : undefined,
  );
}

function blog_selection(shown: ListType) {
  // A tap on the tab already shown does nothing, so the current page stays.
  const tab = (type: ListType, label: string) => html`
    <button type="button" role="tab" aria-selected=${type === shown}
      @click=${() => type !== shown && openList(type)}>${label}</button>`;
  return html`
    <div id="blogs_selection_div" class="tabs" role="tablist">${tab("myblogs", "My Blogs")}${tab("allblogs", "All Blogs")}</div>
    <div id="blogs_listwrapper" class="page lists cards"></div>`;
}

/**
 * The button has no handler of its own; its click bubbles to the article, which opens the blog.
 */
const row = (blog: Blog, open: () => void) => html`
  <article id=${blog.nid} class="card post_card" @click=${open}>
    <h2>${postBody(blog.title, "each")}</h2>
    <p class="soft">Posted By ${blog.username} on ${blogcreated(blog.created_date)}</p>
    <div class="excerpt">${postBody(blog.body, "each")}</div>
    <footer>
      ${commentCount(commentscount(blog))}
      <button type="button" class="icon_button read_on" aria-label="Read more">${icon("chevron-right")}</button>
    </footer>
  </article>`;
