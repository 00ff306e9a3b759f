import { render, type TemplateResult } from "lit-html";
import { corvane_dialog_show } from "../../core/dialogs";
import { scrollPage } from "../../core/dom/page";
import type { CommentRecord } from "../../services/forum/postrecord";
import type { ForumComment } from "../../services/forum/records";
import { filterAllComments } from "../../services/forum/thread";
import { type Post, Posting, sayPosted } from "../../shell/forum/posting";
import { requireInternet } from "../../shell/frame/online";
import type { Attachment } from "../../widgets/forum/attachment";
import { newAttachment, postBar } from "./attach";
import { commentRequest } from "./comment";
import { commentForm, THE_POST, thread } from "./thread.templates";

interface Discussed {
  nid: string;
  comments: ForumComment[];
}

/** What a forum's thread and a blog's differ in. */
export interface ThreadKind<T extends Discussed> {
  head(post: T): TemplateResult;
  entry(comment: ForumComment): TemplateResult;
  mayComment(): boolean;
  mayReplyTo(comment: ForumComment): boolean;
  /** What of the typed text is sent. */
  clean(text: string): string;
  send(request: CommentRecord): ReturnType<Post>;
  /** Reads the post again; nothing when that fails. */
  reload(nid: string): T | undefined;
  onDenied?: () => void;
}

/** A reply is still on its way when the next one is written, so each has its own of all this. */
interface Reply {
  text: string;
  attachment: Attachment;
  posting: Posting;
}

/** Taps there leave the form open. */
const BESIDE_THE_FORM = ".thread_form, .opens_form, .custom-overlay, #title_wrapper, .links_anywhere";

/** A post with its comments, and one form at a time for a comment or a reply. It ends with `life`. */
export class Thread<T extends Discussed> {
  readonly element = document.createElement("div");
  /** By what they answer. A closed form keeps its reply. */
  readonly #replies = new Map<string, Reply>();
  readonly #unfolded = new Set<string>();
  /** What the form that was opened last answers. */
  #CID = THE_POST;
  #isFormOpen = false;

  constructor(
    private readonly life: AbortSignal,
    private post: T,
    private readonly kind: ThreadKind<T>,
  ) {
    document.addEventListener("click", (event) => this.#onBodyClick(event), { signal: life });
    this.#draw();
  }

  get hasUnsent(): boolean {
    const { text, attachment } = this.#replyTo(this.#CID);
    return this.kind.clean(text) !== "" || attachment.isThere;
  }

  /** Sends the form that was opened last. `onPosted` is dropped if the learner opens another one meanwhile. */
  submit(onPosted?: () => void): void {
    const cid = this.#CID;
    const reply = this.#replyTo(cid);
    this.#openForm(cid);
    if (!requireInternet()) return;
    reply.posting.upload((filepath) => {
      const text = this.kind.clean(reply.text);
      if (!text && !filepath)
        return corvane_dialog_show(
          cid === THE_POST ? "Please type your comment." : "Please type your reply.",
        );
      const request = commentRequest(this.post.nid, text, cid || undefined, filepath);
      reply.posting.send(
        () => this.kind.send(request),
        () => this.#showPosted(cid, onPosted),
      );
    });
  }

  #replyTo(cid: string): Reply {
    const known = this.#replies.get(cid);
    if (known) return known;
    const attachment = newAttachment(this.life);
    const posting = new Posting(this.life, attachment, this.kind.onDenied);
    const reply = { text: "", attachment, posting };
    this.#replies.set(cid, reply);
    return reply;
  }

  #showPosted(cid: string, onPosted?: () => void): void {
    const post = this.kind.reload(this.post.nid);
    if (post) this.post = post;
    else sayPosted();
    this.#replies.delete(cid);
    if (this.#CID !== cid) return this.#draw();
    this.#unfolded.clear();
    this.#CID = THE_POST;
    this.#closeForm();
    if (cid !== THE_POST) scrollPage();
    onPosted?.();
  }

  #openForm(cid: string): void {
    this.#CID = cid;
    this.#isFormOpen = true;
    this.#draw();
    this.element.querySelector(".thread_form")?.scrollIntoView({ behavior: "smooth", block: "nearest" });
  }

  #closeForm(): void {
    this.#isFormOpen = false;
    this.#draw();
  }

  #isOpen(cid: string): boolean {
    return this.#isFormOpen && this.#CID === cid;
  }

  /** The path, not the target: a dialog's button has left the page by now. */
  #onBodyClick(event: Event): void {
    const isBeside = event
      .composedPath()
      .some((each) => each instanceof Element && each.matches(BESIDE_THE_FORM));
    if (this.#isFormOpen && !isBeside) this.#closeForm();
  }

  #getCommentReplies(cid: string, row: Element): void {
    if (this.#isOpen(cid)) return;
    if (!this.#unfolded.delete(cid)) this.#unfolded.add(cid);
    this.#draw();
    if (this.#unfolded.has(cid)) row.parentElement?.scrollIntoView({ behavior: "smooth", block: "nearest" });
  }

  #form(cid: string): TemplateResult | undefined {
    if (!this.#isOpen(cid)) return undefined;
    const reply = this.#replyTo(cid);
    const bar = postBar(reply.attachment, "Submit", () => this.submit());
    return commentForm(cid, reply.text, (text) => (reply.text = text), bar);
  }

  #draw(): void {
    const page = thread({
      ...this.kind,
      post: this.post,
      comments: filterAllComments(this.post.comments),
      form: (cid) => this.#form(cid),
      isUnfolded: (cid) => this.#unfolded.has(cid),
      toggle: (cid, row) => this.#getCommentReplies(cid, row),
      comment: () => this.kind.mayComment() && this.#openForm(THE_POST),
      reply: (cid) => (this.#isOpen(cid) ? this.#closeForm() : this.#openForm(cid)),
    });
    render(page, this.element);
  }
}
