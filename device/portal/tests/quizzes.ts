/*
 * Serves the tests of the course, their questions and the students' consent to publication.
 * Lookups by a test's id go through `findQuiz` with the present time, and an unknown id gives 404.
 * Only the consents change, in the object passed in, which the caller keeps.
 */
import { courseQuizzes, findQuiz } from "../../content/collections";
import { courseRecords, questionsOfQuiz } from "../../content/course";
import type { SentQuiz } from "../../content/sent";
import type { Routes } from "../routes";

/** `consents` are kept by student and test. */
export function quizRoutes(consents: Record<string, string | undefined>, now: () => number): Routes {
  return {
    "/api/getallquiz": () => [200, courseQuizzes()],
    "/api/getallchapterquiz": () => [200, quizzesByChapter()],
    "/api/getquizofday": () => [200, courseQuizzes().slice(0, 1)],
    "/api/getquizfromid": ({ query: { nid = "" } }) => {
      const quiz = findQuiz(nid, now());
      return quiz ? [200, [quiz]] : [404];
    },
    "/api/getquestionsforquiz": ({ query: { nid = "" } }) => {
      const quiz = findQuiz(nid, now());
      return quiz ? [200, questionsOfQuiz(quiz)] : [404];
    },
    "/api/getQuestionFromId": ({ query }) => {
      // Only questions of the course's own quizzes are searched, and the first match is enough.
      const question = courseQuizzes()
        .flatMap(questionsOfQuiz)
        .find(({ nid }) => nid === query.nid);
      return question ? [200, [question]] : [404];
    },

    "/api/get/statichtml": () => [
      200,
      {
        static_html:
          "<p>I agree that my name and my rank in this test may be published by the institute.</p>",
      },
    ],
    "/api/get/userquizconsent": ({ query }) => [200, consents[`${query.uid}/${query.quiz_nid}`]],
    "/api/set/userquizconsent": ({ body }) => {
      // The key must be built as in the reading route, though that one calls the test `quiz_nid`:
      // student 7 and test 12 make "7/12". Before any consent is set, reading gives 200 with empty
      // data.
      consents[`${body.uid}/${body.quizid}`] = body.consent;
      return [200, { status: "success" }];
    },
  };
}

function quizzesByChapter() {
  const counted = (quiz: SentQuiz) => ({ ...quiz, question_count: questionsOfQuiz(quiz).length });
  // Courses without a list of quizzes are left out, as `flatMap` drops the empty array.
  return [...courseRecords().values()].flatMap(({ title, quiz }) =>
    Array.isArray(quiz) ? { course_title: title, quizes: quiz.map(counted) } : [],
  );
}
