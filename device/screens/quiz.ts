import type { quizScreens } from "../../src/screens/quiz/screens";
import { QUIZ } from "./places";
import type { Samples } from "./sample";

export const quiz = {
  Practicequiz: { from: "Course", params: [{ nid: QUIZ }] },
  Certificatequiz: { from: "Course", params: [{ nid: QUIZ }] },
} satisfies Samples<typeof quizScreens>;
