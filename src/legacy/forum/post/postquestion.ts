/*
 * Shows the form for asking a question and sends what was written. A pick of subject or course
 * redraws just the pickers, while a change of group redraws the whole form around the text already
 * typed. Done first hands the picture to the upload, then checks the choice and the text, may ask
 * for the source, and posts last. Choice, group and text are read before the upload starts, so
 * changes made in the form meanwhile don't reach the question under way.
 */
import { html, nothing, render } from "lit-html";
import { POST_QUESTION } from "../../../config/forum";
import { corvane_dialog_show, openChoices } from "../../../core/dialogs";
import { showProgress } from "../../../core/life/progress";
import { iconButton } from "../../../core/markup/icons";
import { OBJECT_CATEGORY_TITLE, OBJECT_COURSE_TITLE } from "../../../generic/config/constants";
import { QUESTION_POSTED } from "../../../generic/config/messages";
import { settings } from "../../../generic/config/settings";
import { CONTROLLER } from "../../../generic/controller";
import { platform } from "../../../native";
import { forumTopic, removeSpace } from "../../../services/forum/postrecord";
import type { ForumRequest } from "../../../services/forum/service";
import { OBJECT_USER_ID } from "../../../session/session";
import { Posting } from "../../../shell/forum/posting";
import { requireInternet } from "../../../shell/frame/online";
import { closeDropdown } from "../../../widgets/controls/dropdown";
import { openPanel } from "../../../widgets/forum/panel";
import { post_question_header, typedQuestion } from "../../../widgets/forum/question";
import { newAttachment, postBar } from "../../posts/attach";
import { AskanExpertView } from "../askanexpertview";
import { ownGroup, questionGroups } from "../groups";
import { type Choice, chooseGroup, chooseSubject, firstChoice, groupTabs } from "./choice";
import { askanexpert_instructions, newQuestion, pickers, post_question } from "./postquestion.templates";
import { type Source, selectSourceOfQuestion } from "./source";

/** The learner asks the experts. */
export class PostQuestionView extends AskanExpertView {
  /**
   * One for the whole visit: a change of group and a fresh Posting both go on with it.
   */
  readonly #attachment = newAttachment(this.life);
  /** Each question has its own: one that has posted sends nothing more. */
  #posting = new Posting(this.life, this.#attachment);
  /**
   * showChoice replaces the object as a whole, so a question under way keeps the one it was begun
   * with.
   */
  #choice: Choice = { group: "", subjects: [], COURSEID: "" };
  /** The group, or the batch, that the question is for. Its tab is marked; the learner's own stays as it is. */
  #group = "";

  override getTitle(): string {
    return POST_QUESTION;
  }

  protected override renderContent(): void {
    const choice = firstChoice();
    this.#group = ownGroup();
    this.renderCategorywithCourse(choice);
  }

  /**
   * An open dropdown uses up the first Back; the form is left only when there was none to close.
   */
  override onBack(): void {
    if (!closeDropdown()) this.leave(openList);
  }

  private renderCategorywithCourse(choice: Choice, question: unknown = newQuestion()): void {
    const groups = groupTabs();
    const tabs = post_question_header(groups, this.#group, (nid) => this.onSelectedItemClick(nid));
    const explain = () => openPanel(this.life, "Instructions", "sheet", askanexpert_instructions);
    const info = settings.SHOW_FORUM_INSTRUCTIONS
      ? iconButton("forum_info", "info", "Instructions", explain)
      : nothing;
    const bar = postBar(this.#attachment, "Done", () => this.onDoneButtonClick(), info);
    const form = post_question(question, bar);
    this.showSwipeable(html`${groups.length ? tabs : nothing}${form}`, { right: () => this.onSwipeRight() });
    // Has to follow showSwipeable: the pickers are drawn into #question_pickers, which is looked
    // up in the page, and nothing is drawn while that element is missing.
    this.showChoice(choice);
  }

  /** Text and picture come along into another group's form: what is on its way may still be refused, or never arrive. */
  private onSelectedItemClick(group: string): void {
    // A tap on the marked tab does nothing, so the subject and course already picked are not reset
    // by it.
    if (group === this.#group || !requireInternet()) return;
    this.#group = group;
    // The element itself is handed on, not a copy of its text. The picks do not come along:
    // chooseGroup gives a new choice for the new group.
    this.renderCategorywithCourse(chooseGroup(group), document.getElementById("question_text"));
  }

  private showChoice(choice: Choice): void {
    this.#choice = choice;
    // Both handlers work from the choice drawn here, so each pick has to draw the pickers anew.
    // Offline the pick is dropped and the old choice stays in force.
    const content = pickers(
      choice,
      (subject) => requireInternet() && this.showChoice(chooseSubject(choice, subject)),
      (COURSEID) => requireInternet() && this.showChoice({ ...choice, COURSEID }),
    );
    const place = document.getElementById("question_pickers");
    if (place) render(content, place);
  }

  private onSwipeRight(): void {
    // Text that removeSpace reduces to nothing counts as unwritten. A picture alone is enough to
    // bring up the question below.
    if (!removeSpace(typedQuestion()) && !this.#attachment.isThere) return this.onBack();
    // Cancel does not return to the form: it goes the way of Back, without posting.
    openChoices("Are you sure, you want to post your question?", {
      Ok: () => this.onDoneButtonClick(),
      Cancel: () => this.onBack(),
    });
  }

  private onDoneButtonClick(): void {
    // The upload may take longer than this form lasts.
    const [choice, group, typed] = [this.#choice, this.#group, typedQuestion()];
    // Taken now, because onPosted may put another Posting into the field while this one is still
    // at work.
    const posting = this.#posting;
    const form = document.getElementById("question_text");
    posting.upload((filepath) => {
      // With a picture the text goes out as typed. Without one it passes through removeSpace
      // first, so that a text of mere blanks can be refused as empty by questionError.
      const forumtopic = forumTopic(filepath ? typed : removeSpace(typed), filepath);
      const error = questionError(choice, forumtopic);
      const post = (source?: Source) =>
        postQuestion(
          posting,
          () => getquestionData(choice, group, forumtopic, source),
          () => this.onPosted(form, typed),
        );
      // The checks come before the panel, so nobody is asked for a source in vain. If the form's
      // life has ended during the upload there is no place left to ask, and the question goes out
      // without a source.
      if (error) corvane_dialog_show(error);
      else if (settings.SHOW_SELECT_SOURCE_POPUP && !this.life.aborted)
        selectSourceOfQuestion(this.life, post);
      else post();
    });
  }

  /** Who has gone on from the form meanwhile, or has begun another question in it, stays where they are. */
  private onPosted(form: Element | null, typed: string): void {
    platform.showMessage(QUESTION_POSTED);
    // The message above appears in any case; what follows needs the text element to be still in
    // the page.
    if (!form?.isConnected) return;
    // Markup equal to what was typed at Done means that nothing was added since, and the list
    // opens. If "Why?" has become "Why? And how?" by then, the form stays and gets a Posting that
    // can send again.
    if (form.innerHTML === typed) openList();
    else this.#posting = new Posting(this.life, this.#attachment);
  }
}

const openList = () => CONTROLLER.loadView("ForumTopics");

/** The request is built behind the indicator: its groups may have to be asked of the portal. */
function postQuestion(posting: Posting, request: () => ForumRequest, onPosted: () => void): void {
  // `using` takes the indicator away when the function ends, also when building or sending the
  // request throws.
  const post = () => {
    using _posting = showProgress("Posting the question...");
    return CONTROLLER.getService("AskanExpert").postQuestion(request());
  };
  posting.send(post, onPosted);
}

/**
 * Gives the first complaint only, or undefined when the question can go. With no subject, no
 * course and no text, just the subject is asked for.
 */
function questionError({ subject, COURSEID }: Choice, forumtopic: string): string | undefined {
  if (!subject) return `Please select any ${OBJECT_CATEGORY_TITLE}`;
  if (!COURSEID) return `Please select any ${OBJECT_COURSE_TITLE}`;
  return forumtopic ? undefined : "Please type your question.";
}

function getquestionData(
  { subject, COURSEID }: Choice,
  group: string,
  forumtopic: string,
  source?: Source,
): ForumRequest {
  // Without a source the spread adds no fields; with one it adds `source` and `other_source`.
  // USE_ONLY_COURSES empties `catid`, yet questionError asks for a subject all the same.
  return {
    uid: OBJECT_USER_ID,
    op: "add",
    group: questionGroups(group),
    catid: settings.USE_ONLY_COURSES ? "" : subject?.tid,
    cid: COURSEID,
    ...source,
    forumtopic,
  };
}
