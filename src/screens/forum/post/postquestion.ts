/*
 * Runs the form for a new question. Its state is `forumState.choice`: a change in a list makes a
 * new choice, and `showChoice` records it and draws the lists from it. The typed text is not part
 * of that state and is read from the page on posting. The base form uploads the picture, asks for
 * the draft and sends it, and the dialog that follows leads to the list when it closes.
 */
import { html, render } from "lit-html";
import { POST_QUESTION } from "../../../config/forum";
import { CONTROLLER } from "../../../core/controller";
import { closeOpenDialog, openDialog } from "../../../core/dialogs";
import { showProgress } from "../../../core/life/progress";
import { iconButton } from "../../../core/markup/icons";
import { forumTopic, removeSpace } from "../../../services/forum/postrecord";
import { forumGroups, getUserGroupsToBeShown } from "../../../services/forum/subjects";
import { activeChapter } from "../../../shell/forum/forumview";
import { requireInternet } from "../../../shell/frame/online";
import { post_question_header, typedQuestion } from "../../../widgets/forum/question";
import { type Choice, forumState } from "../state";
import { callCheckedItems, chooseGroup, chooseSubject } from "./choice";
import { type Draft, PostFormView } from "./formview";
import {
  askanexpert_instructions,
  type Changes,
  congratulations,
  expertconfirmation,
  post_question,
  question_choices,
} from "./postquestion.templates";
import { getquestionData, questionError } from "./question";

/** The student asks the experts. */
export class PostQuestionView extends PostFormView {
  override getTitle(): string {
    return POST_QUESTION;
  }

  protected override renderContent(): void {
    forumState.QUESTION_CONFIG = allowedQuestions();
    this.renderHeader(iconButton("forum_info", "info", "Information and rules", showInstructions));
    this.renderCategorywithCourse(callCheckedItems());
  }

  override onBack(): void {
    this.leave(openList);
  }

  private renderCategorywithCourse(choice: Choice): void {
    // With a chapter open no groups are offered. The tabs need at least two groups, since a single
    // one leaves nothing to choose.
    const groups = activeChapter() ? [] : getUserGroupsToBeShown(forumGroups());
    const tabs = post_question_header(groups, choice.group, (nid) => this.onSelectedItemClick(nid));
    // A picture attached under the former group must not go along into the new form.
    this.attachment.remove();
    this.show(html`${groups.length > 1 ? tabs : ""}${post_question(this.pictureAndPost())}`);
    // Has to come after `show`: without `question_choices` in the page the choice would be
    // recorded but not drawn.
    showChoice(choice);
  }

  /** Another group gets a new form; a tap on the open one must not cost the student their text. */
  private onSelectedItemClick(group: string): void {
    if (group !== forumState.choice.group && requireInternet())
      this.renderCategorywithCourse(chooseGroup(group));
  }

  protected override getDraft(): (filepath?: string) => Draft {
    // Text and choice are taken at the tap, not in the returned function, which runs after the
    // upload. Changes replace the choice and don't alter it, so the one held here stays as it was.
    const typed = typedQuestion();
    const { choice } = forumState;
    return (filepath) => {
      const forumtopic = forumTopic(filepath ? typed : removeSpace(typed), filepath);
      const postQuestion = () => {
        // `using` ends the progress display when the function is left, also by an error.
        using _posting = showProgress("Posting the question...");
        return CONTROLLER.getService("AskanExpert").postQuestion(getquestionData(choice, forumtopic));
      };
      return questionError(choice, forumtopic) || postQuestion;
    };
  }

  protected override onPosted(): void {
    // Waiting for the dialog to close, and not for the OK button, covers the other ways of closing
    // it too.
    this.listen(openDialog(congratulations, expertconfirmation(closeOpenDialog)), "dialogclose", openList);
  }
}

const openList = () => CONTROLLER.loadView("ForumTopics");

/** Without network the lists go back to what is recorded, so that a question is filed as the student sees it. */
const changes: Changes = {
  subject: (tid) => showChoice(requireInternet() ? chooseSubject(forumState.choice, tid) : forumState.choice),
  chapter: (COURSEID) => showChoice({ ...forumState.choice, ...(requireInternet() && { COURSEID }) }),
  // The comment belonged to the former source and is emptied. Unlike the other lists, this one
  // keeps the new value offline as well; the network check only follows it.
  source(SOURCE_OF_QUESTION) {
    showChoice({ ...forumState.choice, SOURCE_OF_QUESTION, other_source: "" });
    requireInternet();
  },
  comment: (other_source) => showChoice({ ...forumState.choice, other_source }),
};

function showChoice(choice: Choice): void {
  forumState.choice = choice;
  const place = document.getElementById("question_choices");
  if (place) render(question_choices(choice, changes), place);
}

function showInstructions(): void {
  // An empty count from the form's start is asked for again when the rules are opened.
  forumState.QUESTION_CONFIG ||= allowedQuestions();
  openDialog(html`<h2>INFORMATION/RULES</h2>`, askanexpert_instructions(forumState.QUESTION_CONFIG));
}

function allowedQuestions(): string {
  const config = CONTROLLER.getService("AskanExpert").getUserForumConfig();
  return typeof config === "object" ? (config.allowed_questions ?? "") : "";
}
