/*
 * Asks two questions at the end of a registration and hands the answers to onSurveyCompleted
 * through CONTROLLER's variables. Each radio button carries its option's place in the list as its
 * value, so the order of the options is part of what is sent. Going back doesn't leave the screen:
 * the first press shows a reminder, and later ones offer to close the app.
 */
import { html } from "lit-html";
import { CONTROLLER } from "../../../core/controller";
import { corvane_confirm_dialog_show, corvane_dialog_show } from "../../../core/dialogs";
import { platform } from "../../../native";
import { onSurveyCompleted } from "../../../shell/entry/registration";
import { bareForm } from "../../../widgets/form/form";
import type { Entries } from "../../../widgets/form/rules";
import { AccountView } from "../accountview";
import { trackGuest } from "./analytics";
import "./survey.css";

// The portal knows each answer by its place.
const REASONS = [
  "To consume free content",
  "To prepare for NEET/JEE/School Exams",
  "Just exploring the app",
  "Need help to resolve doubts or practice",
];
/**
 * "Videos" is 0 and "Test" is 1. Reordering the list would change the meaning of the answers, and
 * submit compares with "1".
 */
const EXPERIENCES = ["Videos", "Test"];

const INCOMPLETE = "Your registration process is not complete.";

/** The last step of a registration; no way leads back from it. */
export class DorvikSurveyView extends AccountView {
  /**
   * Set by the first press of back and not reset by this view, so the reminder appears once and
   * the question about closing from then on.
   */
  #backButtonClicked = false;

  protected override renderContent(): void {
    trackGuest("Survey", "App user survey", "Survey screen opens");
    this.renderTemplate(
      dorviksurvey((answers) => this.submit(answers)),
      "content_wrapper",
    );
  }

  override onBack(): void {
    if (this.#backButtonClicked) {
      const question = `${INCOMPLETE} Are you sure you want to exit from the app?`;
      corvane_confirm_dialog_show(question, () => platform.closeApplication());
    } else {
      corvane_dialog_show(`${INCOMPLETE} Please choose at least one of the reasons and click on submit.`);
    }
    this.#backButtonClicked = true;
  }

  /**
   * Both answers are required, the reason being checked first. The values are strings, so the
   * first option's "0" is truthy and passes; as a number it would be taken for a missing answer.
   */
  private submit({ reason, experience }: Entries): void {
    if (!reason) return corvane_dialog_show("Please choose at least one of the reasons.");
    if (!experience) return corvane_dialog_show("Please choose ' What do you want to experience first' ");
    // The single choice is wrapped in a list: the third reason is stored as ["2"].
    CONTROLLER.setVariable("survey_answer", [reason]);
    CONTROLLER.setVariable("user_preference", experience === "1" ? "1" : "0");
    // The variables are set before this call, because the completion has to find the answers
    // there.
    this.whileLoading(0, async () => {
      await onSurveyCompleted();
      this.bindLinks();
    });
  }
}

/**
 * The shared name makes the options of a question exclude one another, and the place becomes the
 * key in the submitted entries.
 */
const choices = (name: string, options: string[]) =>
  options.map(
    (text, place) =>
      html`<label class="choice"><input type="radio" name=${name} value=${place} />${text}</label>`,
  );

const questions = html`
  <fieldset><legend>Why did you download the Mavrin App?</legend>${choices("reason", REASONS)}</fieldset>
  <fieldset class="short">
    <legend>What do you want to experience first?</legend>${choices("experience", EXPERIENCES)}
  </fieldset>
  <div class="bottom_bar"><button class="button accent">Submit</button></div>`;

const dorviksurvey = (submit: (answers: Entries) => void) => html`
  <main class="page narrow above_bar survey">
    <img src="../images/dorvik-logo-new.png" alt="Dorvik Mavrin" width="56" height="56" />
    <h1>Hey! Help us improve your experience by answering the below question(s)</h1>
    ${bareForm(questions, submit)}
  </main>`;
