/*
 * Asks for consent to a tagged test before it starts and sends the answer to the Quiz service. The
 * gate first rules out the cases that need no question, then opens a layer through askStudent,
 * whose promise holds the start until the student submits or closes it. The layer is redrawn from
 * one boolean, agrees, which both checkboxes share.
 */
import { html, render } from "lit-html";
import { live } from "lit-html/directives/live.js";
import { QUIZ_CONSENT_TAG } from "../../../config/quiz";
import { CONTROLLER } from "../../../core/controller";
import { closeLayer, openLayer } from "../../../core/dialogs";
import { safeHtml } from "../../../core/markup/safehtml";
import { platform } from "../../../native";
import type { Quiz } from "../../../services/catalogue/quiz";
import { OBJECT_USER_ID } from "../../../session/session";
import { requireInternet } from "../../../shell/frame/online";
import { isGranted } from "../../../shell/places/testcollections";
import { askStudent, type Gate } from "./gate";
import "./consent.css";

/** The student is asked once, and the test begins whatever they answer. A portal that fails doesn't hold it up. */
export const checkUserConsentForQuiz: Gate = ({ test, life, approach }) => {
  if (!test.tags.includes(QUIZ_CONSENT_TAG) || !platform.getNetworkState()) return true;
  const service = CONTROLLER.getService("Quiz");
  const hasAnswered = service.getUserQuizConsent(test.nid);
  // A number is a refusal's status, such as 401, and isGranted decides on it. Any other truthy
  // value passes below without a dialog.
  if (typeof hasAnswered === "number") return isGranted(hasAnswered);
  if (hasAnswered) return true;

  const snippet = service.getConsentInteractiveSnippet();
  if (typeof snippet === "number") return isGranted(snippet);
  // If the snippet isn't an object, the question is still put, with no text above the boxes.
  return askStudent(approach, (goOn) =>
    openConsent(test, typeof snippet === "object" ? snippet.static_html : "", life, goOn),
  );
};

/**
 * Returns the layer because askStudent listens on it for the closing that counts as no answer.
 */
function openConsent({ nid, title }: Quiz, text: string, life: AbortSignal, goOn: () => void): Element {
  const layer = openLayer({ class: "consent_outer_wrapper", "aria-label": title }, undefined, life);
  const consent_data = safeHtml(text, "content");
  // "I Agree" is ticked from the outset, so submitting untouched boxes sends "1".
  let agrees = true;

  // Serves both boxes: clicking either one, ticked or not, flips the choice, and exactly one stays
  // ticked.
  const toggle = () => {
    agrees = !agrees;
    draw();
  };
  const submit = () => {
    // Without network the layer stays open, and the choice is kept for another try.
    if (!requireInternet()) return;
    closeLayer(layer);
    CONTROLLER.getService("Quiz").setUserQuizConsent({
      uid: OBJECT_USER_ID,
      quizid: nid,
      consent: agrees ? "1" : "0",
    });
    // Has to run in the same turn as closeLayer. askStudent queues its false as a microtask on
    // closing, so an await in between would let that answer win.
    goOn();
  };
  const draw = () => render(quiz_consent({ title, consent_data, agrees, toggle, submit }), layer);
  draw();
  return layer;
}

interface Consent {
  title: string;
  consent_data: unknown;
  agrees: boolean;
  toggle(): void;
  submit(): void;
}

const quiz_consent = ({ title, consent_data, agrees, toggle, submit }: Consent) => html`
  <div class="consent_quiz_instructions" tabindex="0">
    <div class="page narrow">
      <h2 class="consent_quiz_title">${title}</h2>
      <div class="card">${consent_data}</div>
    </div>
  </div>
  <div class="layer_foot">
    <div class="page narrow">
      <div class="quiz_consent_selection">
        ${box("quiz_consent_agree", "I Agree", agrees, toggle)}
        ${box("quiz_consent_disagree", "I Disagree", !agrees, toggle)}
      </div>
      <button type="button" class="button accent consent_quiz_submit" @click=${submit}>Submit</button>
    </div>
  </div>`;

/**
 * A click changes the box before lit-html knows of it; live compares with the box's present state
 * instead of the value last rendered.
 */
const box = (id: string, label: string, isTicked: boolean, toggle: () => void) => html`
  <label class="choice"><input type="checkbox" id=${id} .checked=${live(isTicked)} @change=${toggle} />${label}</label>`;
