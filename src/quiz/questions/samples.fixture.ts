import type { Kind } from "../../services/quiz/question";
import { essay } from "./long/long.fixture";
import { pairs } from "./matching/matching.fixture";
import { matrix } from "./matrix/matrix.fixture";
import { multipleChoice, singleChoice } from "./mcq/mcq.fixture";
import type { sample } from "./sample.fixture";
import { sequence } from "./sequence/sequence.fixture";
import * as shortAnswers from "./short/short.fixture";
import { falseStatement } from "./truefalse/truefalse.fixture";

type Sample = ReturnType<typeof sample>;

/** A kind that only a later version of the portal knows. */
const scale: Sample = (changes) => singleChoice({ type: "scale", ...changes });

/** Questions of every kind, by the form that they take. */
export const samples: Record<Kind, Record<string, Sample>> = {
  multichoice: { singleChoice, multipleChoice },
  truefalse: { falseStatement },
  pairs: { pairs },
  sequence: { sequence },
  matrix: { matrix },
  short_answer: shortAnswers,
  long_answer: { essay },
  unknown: { scale },
};
