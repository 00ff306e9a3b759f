/*
 * Turns each sample question into a piece that shows it as the sole question of a practice quiz.
 * The samples are grouped by kind, and the groups are flattened into one record keyed by the
 * form's name, so a name used by two kinds would keep only the later one.
 */
import { html } from "lit-html";
import { drawTemplate } from "../../src/core/markup/templates";
import { quizArea } from "../../src/quiz/place/area";
import { showQuestion } from "../../src/quiz/questions";
import { samples } from "../../src/quiz/questions/samples.fixture";
import { Quiz } from "../../src/services/catalogue/quiz";
import type { Piece } from ".";

const practice = Quiz({ nid: "7", type: "practice" }) as Quiz;

const alone =
  (sample: (typeof samples)["unknown"][string]): Piece =>
  (place) => {
    // The wrapper is drawn first, so that it is in the page when quizArea and showQuestion run.
    drawTemplate(html`<div id="quiz_wrapper"></div>`, place);
    showQuestion({
      question: sample(),
      quizAttrs: practice,
      index: 0,
      total_questions: 1,
      replace_item: quizArea(),
      mode: "all",
    });
  };

/** Each form of each kind of question. */
export const questions: Record<string, Piece> = Object.fromEntries(
  Object.values(samples)
    .flatMap((forms) => Object.entries(forms))
    .map(([form, sample]) => [form, alone(sample)]),
);
