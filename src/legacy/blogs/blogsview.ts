import { CONTROLLER } from "../../generic/controller";
import { ForumView } from "../../shell/forum/forumview";
import { renderForumHeader } from "../../shell/forum/header";

export type ListType = "myblogs" | "allblogs";

export abstract class BlogsView<P extends unknown[]> extends ForumView<P> {
  /** Blogs have a page of their own, also when the menu of a chapter has opened them. */
  override get staysWithin(): boolean {
    return false;
  }

  override getTitle(): string {
    return "Blogs";
  }

  protected override renderHeader(): void {
    renderForumHeader(this.getTitle());
  }

  override onBack(): void {
    CONTROLLER.loadView("AllSubjects");
  }
}

export function openList(type: ListType, page?: number): void {
  CONTROLLER.loadView(type === "myblogs" ? "MyBlogs" : "AllBlogs", page);
}
