/*
 * Shows one blog with its comments and lets a learner add to them. The view hands the blog and the
 * BLOG rules to a Thread, which draws, sends and reloads by them. The list and page that came
 * along with the blog are kept for the way back.
 */
import { html } from "lit-html";
import { CONTROLLER } from "../../generic/controller";
import type { ForumComment } from "../../services/forum/records";
import { postBody } from "../../widgets/forum/body";
import { Thread, type ThreadKind } from "../posts/thread";
import { commentCount } from "../posts/thread.templates";
import { BlogsView, type ListType, openList } from "./blogsview";
import type { Blog } from "./records";
import { blogcreated, commentDate, commentscount } from "./rules";

/** The list that a blog was opened from. */
interface Origin {
  type?: ListType;
  page?: number;
}

interface OpenBlog {
  blogswithcomments: Blog & Origin;
}

export class BlogCommentsView extends BlogsView<[OpenBlog]> {
  #origin: Origin = {};

  override render(params: OpenBlog): void {
    // Blog and origin arrive as one object; onBack later reads type and page from it.
    this.#origin = params.blogswithcomments;
    super.render(params);
  }

  protected override renderContent({ blogswithcomments }: OpenBlog): void {
    this.show(html`${new Thread<Blog>(this.life, blogswithcomments, BLOG).element}`);
  }

  override onBack(): void {
    // Without an origin the way back leads to all blogs with no page named, which the list takes
    // as page 0.
    openList(this.#origin.type ?? "allblogs", this.#origin.page);
  }
}

const blogtitlewithcomments = (blog: Blog) => html`
  <article class="card post_card">
    <h2>${blog.title}</h2>
    <p class="soft">Posted by ${blog.username} on ${blogcreated(blog.created_date)}</p>
    ${postBody(blog.body, "each")}
    <footer>${commentCount(commentscount(blog))}</footer>
  </article>`;

const renderblogscomment = ({ username, date, body }: ForumComment) => html`
  <p class="soft">by <b>${username}</b> on&nbsp;${commentDate(date)}</p>
  ${postBody(body, "each")}`;

const BLOG: ThreadKind<Blog> = {
  head: blogtitlewithcomments,
  entry: renderblogscomment,
  mayComment: () => true,
  mayReplyTo: () => true,
  clean: (text) => text,
  send: (request) => CONTROLLER.getService("Blogs").addblogComment(request),
  // A failure text or 403 is no object and gives undefined, so the thread gets a blog or nothing.
  reload(nid) {
    const result = CONTROLLER.getService("Blogs").getblogsCommentData(nid);
    return typeof result === "object" ? result.blogswithcomments : undefined;
  },
  onDenied: () => CONTROLLER.getService("User").loginOnline(),
};
