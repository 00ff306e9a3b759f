/*
 * Takes a student's attempt from start to finish and reads it back. Online, `start` opens or
 * resumes a sitting in the register, `updateresult` adds answers one by one, and `finish` closes
 * it; `upload` brings a whole attempt at once. The routes change the register's sittings in place,
 * and a nonzero `time_end` marks one as finished. `about` serves the routes that name a sitting by
 * its id.
 */
import type { Attempt, QuestionResult } from "../../../src/services/quiz/attempt";
import { findQuiz } from "../../content/collections";
import { questionsOfQuiz } from "../../content/course";
import type { Reply, Request, Routes } from "../routes";
import type { Register, Sitting } from "./register";

export function attemptRoutes(register: Register, now: () => number): Routes {
  // Sittings count time in whole seconds, while `now` gives milliseconds. A sitting begun at 1000
  // with a limit of 3600 thus has 3000 left at 1600.
  const seconds = () => Math.floor(now() / 1000);

  /** The answers stand under the positions of their questions. */
  const written = ({ answers, ...sitting }: Sitting) => {
    const quiz = findQuiz(sitting.nid, now());
    // `flatMap` drops questions without an answer but keeps the positions of the rest: with the
    // first and third answered, the keys are 0 and 2. The doubled brackets are needed, as it
    // flattens one level.
    const entries = (quiz ? questionsOfQuiz(quiz) : []).flatMap(({ nid }, position) =>
      answers[nid] ? [[position, { question_result: answers[nid] }]] : [],
    );
    return {
      ...sitting,
      vid: sitting.nid,
      is_invalid: null,
      time_left: null,
      ...Object.fromEntries(entries),
    };
  };

  const about =
    (answer: (sitting: Sitting, request: Request) => unknown) =>
    (request: Request): Reply => {
      const { uid, resultid, result_id } = request.query;
      // Callers spell the id in two ways; `resultid` goes first.
      const sitting = register.find(uid, resultid ?? result_id);
      return sitting ? [200, answer(sitting, request)] : [404];
    };

  return {
    "/api/getquizattempts": ({ body }) => {
      const quiz_attempt_data = register
        .of(body.uid, body.quizid)
        .map(({ result_id, is_evaluated, time_end }) => ({
          result_id,
          is_evaluated,
          time_end: String(time_end),
          macaddress: "02:00:00:00:00:00",
          source: "android",
        }));
      const total_attempts = String(quiz_attempt_data.length);
      // With no attempts the list is null rather than empty, and the total is "0".
      return [
        200,
        { total_attempts, quiz_attempt_data: quiz_attempt_data.length ? quiz_attempt_data : null },
      ];
    },
    "/api/getquizresults": ({ query }) => [200, register.of(query.uid, query.quiz_id).map(written)],
    "/api/getquizresultfromid": about(written),

    "/api/quiz/start": ({ query: { uid, quizid, resume }, body }) => {
      const last = register.of(uid, quizid).at(-1);
      // Only an unfinished last sitting is resumed; in all other cases a new one begins, even when
      // `resume` is "true".
      const sitting = resume === "true" && last && !last.time_end ? last : register.begin(uid, quizid);
      sitting.attempt_log += body.attempt_log ?? "";
      return [200, { resultid: Number(sitting.result_id) }];
    },
    "/api/quiz/updateresult": about((sitting, { body: { attempt_log = "", ...answer } }) => {
      // An answer may arrive after the whole attempt has.
      if (!sitting.time_end) sitting.answers[answer.nid ?? ""] = answer as unknown as QuestionResult;
      // The log grows even after the sitting has ended, unlike the answers.
      sitting.attempt_log += attempt_log;
      return { status: "success" };
    }),
    "/api/quiz/finish": about((sitting) => {
      // The analysis routes wait for this `is_evaluated`, and `time_end` stops later answers from
      // changing the result.
      Object.assign(sitting, { is_evaluated: "1", time_end: seconds() });
      return { status: "success" };
    }),
    "/api/get/testremainingduration": about(({ nid, time_start }) => ({
      remaining_duration: Math.max(0, time_start + Number(findQuiz(nid, now())?.time_limit) - seconds()),
    })),

    /** Only the native part calls it. */
    "/api/quiz/upload": ({ body }) => {
      const attempt = body as unknown as Attempt;
      // An attempt the register knows is overwritten, so sending it again adds no second sitting.
      const sitting =
        register.find(attempt.uid, attempt.result_id) ?? register.begin(attempt.uid, attempt.nid);
      // Answers lie among the other fields of the attempt. Whatever has no `question_result`, such
      // as the score or a null, yields an empty list and vanishes.
      const results = Object.values<unknown>(body).flatMap(
        (entry) => (entry as Attempt[0])?.question_result ?? [],
      );
      // Uploaded times are in milliseconds. A missing or zero `time_end` becomes the present
      // second, so that the sitting counts as finished.
      Object.assign(sitting, {
        is_evaluated: "1",
        time_start: Math.floor(attempt.time_start / 1000),
        time_end: Math.floor(Number(attempt.time_end) / 1000) || seconds(),
        score: attempt.score,
        answers: Object.fromEntries(results.map((result) => [result.nid, result])),
      });
      // This is the register's id, which the sender needs when a new sitting was begun.
      return [200, sitting.result_id];
    },

    "/api/quiz/getactiveattemptdetails": () => [200, { total_attempts: "214", active_attempts: "167" }],
    "/api/quiz/getfastestattempts": () => [200, []],
  };
}
