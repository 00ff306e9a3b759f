/*
 * Builds two layouts from constant values, without services or state. The first reuses the real
 * attempt analysis with a review callback that does nothing; the second repeats one card, whose
 * button has no handler.
 */
import { html } from "lit-html";
import { facts } from "../../quiz/series/list/card.templates";
import { attempt_analysis } from "./summary/analyses.templates";

// Layouts with fixed sample figures, for trying out the look. No screen draws them.

export const test = () => attempt_analysis({ correct: 12, wrong: 0, skip: 12 }, 0, () => {});

/**
 * The four cards differ only in the number in their heading.
 */
export const testseries_quiz_list = () => html`
  <div id="testseries_list" class="page">
    ${[1, 2, 3, 4].map(
      (number) => html`
        <article class="card test_card">
          <h2 class="quiz_name">Sample Test ${number}</h2>
          ${facts({ "Valid Till": "05/01/2027 21:00", Subjects: "Physics , Chemistry" })}
          <footer><button type="button" class="button">Start Quiz</button></footer>
        </article>`,
    )}
  </div>`;
