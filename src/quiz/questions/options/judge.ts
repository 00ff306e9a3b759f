import type { Alternative } from "../../../services/quiz/question";
import { type Verdict, verdictOf } from "../frame/verdict";

type Judge = (option: Alternative) => Verdict | undefined;

/** Tells of these options whether they are right, and keeps quiet about the others. */
export const judgeChosen =
  (chosen: readonly string[]): Judge =>
  ({ id, score_if_chosen }) =>
    chosen.includes(id) ? verdictOf(score_if_chosen) : undefined;

/** Judges the chosen options too, and gives away the right ones that were missed. */
export const judgeAll =
  (chosen: readonly string[]): Judge =>
  (option) =>
    option.score_if_chosen ? "correct" : judgeChosen(chosen)(option);
