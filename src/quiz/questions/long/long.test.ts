/*
 * Checks how a written answer is trimmed, counted and stored without marks, and that the view's
 * own clear button empties the field.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { play } from "../play.fixture";
import { questionsState } from "../state";
import { essay } from "./long.fixture";
import { scoreLongAnswer } from "./score";

// The length is taken after trimming and counts UTF-16 units, so the single mathematical letter 𝑥
// counts as 2.
test.each([
  ["  torque  ", "torque", 6],
  [" \n ", "", 0],
  ["𝑥", "𝑥", 2],
])("%j is stored as %j, without marks", (written, user_answer, answer_charlength) => {
  expect(scoreLongAnswer(written)).toMatchObject({
    user_answer,
    answer_charlength,
    is_correct: 0,
    points_awarded: 0,
  });
});

test("a build without the footer's Clear Response has one below the field", async () => {
  // Set before the view is played, since it decides whether the button is drawn.
  window.SETTINGS = { ENABLE_QUIZ_CLEAR_RESPONSE: false };
  play(essay());
  await page.getByLabelText("Answer:").fill("It spins.");
  await page.getByText("Clear Response").click();
  await expect.element(page.getByLabelText("Answer:")).toHaveValue("");
  expect(questionsState.EVALUATION_MODE).toBe("manual");
});
