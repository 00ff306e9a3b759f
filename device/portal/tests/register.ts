/*
 * Keeps quiz attempts in memory and adds a made-up finished attempt for a test planned as
 * "attempted". Stored attempts live in the array given to the constructor; the made-up ones are
 * computed anew at each call and are not stored, so a change to one is lost. Lists go through of,
 * which closes late attempts before it returns them, and lastFinished builds on that. The clock
 * gives milliseconds and is divided by 1000 wherever it meets a stored time.
 */
import type { QuestionResult } from "../../../src/services/quiz/attempt";
import { findQuiz, findTest, type SentTest } from "../../content/collections";
import { questionsOfQuiz } from "../../content/course";
import type { Question } from "../../content/drafts";

/** An attempt as the portal keeps it. Times are Unix seconds. */
export interface Sitting {
  result_id: string;
  nid: string;
  uid: string;
  time_start: number;
  /** 0 while it runs. The answers may arrive later, and only then it is evaluated. */
  time_end: number;
  is_evaluated: "0" | "1";
  score: number;
  /** The answers by question id. */
  answers: Record<string, QuestionResult | undefined>;
  attempt_log: string;
}

/** Every attempt that the portal knows of. */
export class Register {
  /**
   * The array is shared with the caller, who sees both the attempts that begin adds and the end
   * times that #endLate writes.
   */
  constructor(
    readonly sittings: Sitting[],
    readonly now: () => number,
  ) {}

  /** The oldest first. */
  of(uid = "", nid = ""): Sitting[] {
    const own = this.sittings.filter((sitting) => sitting.uid === uid && sitting.nid === nid);
    this.#endLate(own, nid);
    // The sample comes first, so lastFinished falls back on it only while no stored attempt is
    // evaluated.
    return [...this.#sample(uid, nid), ...own];
  }

  lastFinished(uid?: string, nid?: string): Sitting | undefined {
    return this.of(uid, nid)
      .filter(({ is_evaluated }) => is_evaluated === "1")
      .at(-1);
  }

  /** A sample has the id of its test. */
  find(uid = "", id = ""): Sitting | undefined {
    return this.sittings.find(({ result_id }) => result_id === id) ?? this.#sample(uid, id).at(0);
  }

  begin(uid = "", nid = ""): Sitting {
    // The id follows from the length: with two attempts stored, the next is "5003". Ids stay
    // unique only as long as nothing is removed from the array.
    const sitting = blank(String(5001 + this.sittings.length), uid, nid, Math.floor(this.now() / 1000));
    this.sittings.push(sitting);
    return sitting;
  }

  /** Nobody can stop the clock of a large exam by staying away. */
  #endLate(sittings: Sitting[], nid: string) {
    const quiz = findQuiz(nid, this.now());
    if (quiz?.quiz_template !== "2" || quiz.allow_resume !== "0") return;
    for (const sitting of sittings) {
      // The end is the moment the limit ran out, not the moment of the call: a start at 1000 with
      // a limit of 10800 ends at 11800. The attempt stays unevaluated, so lastFinished still
      // passes over it.
      const end = sitting.time_start + Number(quiz.time_limit);
      if (!sitting.time_end && end <= this.now() / 1000) sitting.time_end = end;
    }
  }

  #sample(uid: string, nid: string): Sitting[] {
    const test = findTest(nid, this.now());
    return test?.planned === "attempted" ? [sampleSitting(uid, test)] : [];
  }
}

function blank(result_id: string, uid: string, nid: string, time_start: number): Sitting {
  return {
    result_id,
    nid,
    uid,
    time_start,
    time_end: 0,
    is_evaluated: "0",
    score: 0,
    answers: {},
    attempt_log: "",
  };
}

/** Every third question is answered wrongly; pairs and long answers are left out. */
function sampleSitting(uid: string, test: SentTest): Sitting {
  const sitting = blank(test.nid, uid, test.nid, Number(test.quiz_open) + 3600);
  const questions = questionsOfQuiz(test);
  let [marks, clock] = [0, sitting.time_start];
  for (const [place, question] of questions.entries()) {
    const isRight = place % 3 !== 2;
    const user_answer = answerTo(question, isRight);
    // A question left out adds neither marks nor time, yet it counts in the length that the score
    // is divided by.
    if (!user_answer) continue;
    const [points_awarded, time_taken] = [isRight ? 4 : -1, 25 + 7 * place];
    marks += points_awarded;
    clock += time_taken;
    sitting.answers[question.nid] = {
      nid: question.nid,
      questiontype: question.type === "multichoice" ? "mcq" : question.type,
      user_answer,
      is_correct: Number(isRight),
      is_skipped: 0,
      points_awarded,
      time_taken,
      answer_timestamp: clock,
    };
  }
  // With 4 marks for a right answer this is a percentage: two right and one wrong give 7 marks of
  // 12, and 25 * 7 / 3 is about 58.3.
  return { ...sitting, is_evaluated: "1", time_end: clock, score: (25 * marks) / questions.length };
}

function answerTo({ type, alternatives, correct_answer, answer_list }: Question, isRight: boolean) {
  // For a wrong answer the comparison flips the value: a correct "1" becomes "0", and the reverse.
  if (type === "truefalse") return [(correct_answer === "1") === isRight ? "1" : "0"];
  if (type === "short_answer")
    return isRight ? String(correct_answer) : ((answer_list as string[])?.[0] ?? "0");
  if (type !== "multichoice") return undefined;
  const options = (alternatives as { id: string; score_if_chosen: string }[])
    .filter(({ score_if_chosen }) => (score_if_chosen === "1") === isRight)
    .map(({ id }) => id);
  return isRight ? options : options.slice(0, 1);
}
