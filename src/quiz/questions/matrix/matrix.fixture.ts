/*
 * Supplies the matrix question that the tests vary: three prompts against four answer columns, the
 * fourth being right for no prompt.
 */
import { rows, sample } from "../sample.fixture";

export const matrix = sample({
  type: "matching",
  match_type: "matrix",
  body: "<p>What does each instrument measure?</p>",
  match: rows(["Ammeter", "current"], ["Barometer", "pressure"], ["Balance", "mass"], ["", "time"]),
  matrix_answers: ["1|1", "2|2", "3|3"],
  max_score: "3",
  partial_positive_score: "1",
  partial_negative_score: "1",
});
