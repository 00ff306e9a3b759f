/*
 * Samples for the quiz screens, each opened from the course with only the id of its quiz.
 */
import type { quizScreens } from "../../src/quiz/screens/screens";
import { quizDataState } from "../../src/services/quiz/state";
import { QUIZ_OF_ALL_KINDS, TEST, TEST_OF_ALL_KINDS } from "./places";
import type { Samples } from "./sample";

export const quiz = {
  Practicequiz: { from: "Course", params: [{ nid: QUIZ_OF_ALL_KINDS }] },
  Certificatequiz: { from: "Course", params: [{ nid: TEST_OF_ALL_KINDS }] },
  Quizgame: {
    from: "Course",
    params: [{ nid: TEST }],
    prepare() {
      // Computed at launch and not at load, so the start still lies about 15 seconds ahead however
      // late this screen's turn comes.
      quizDataState.GAME_START_TIME = Math.round(Date.now() / 1000) + 15;
    },
  },
} satisfies Samples<typeof quizScreens>;
