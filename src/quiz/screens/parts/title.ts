/*
 * Picks the title for a quiz's screen from the build's settings and from the screen that the quiz
 * was opened from.
 */
import { QUIZZES_TITLE } from "../../../config/quiz";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import type { Quiz } from "../../../services/catalogue/quiz";
import { chapterTitle } from "../../place/context";
import { looseTitle } from "../../report/rules/title";
import type { QuizParams } from "../params";

/** The quiz's own title, or in some builds that of the place which it was opened from. */
export function getTitle(quiz: Quiz, { gamemode }: QuizParams): string {
  if (settings.ALWAYS_SHOW_QUIZ_TITLE) return quiz.title;
  const { origin } = CONTROLLER;
  // Undefined when the quiz belongs to no course; the cases below test for that.
  const [courseid] = quiz.courses;
  switch (origin.from) {
    case "TestSeries":
      return origin.collection.title || quiz.title;
    case "ListAllQuizzes":
      return QUIZZES_TITLE;
    case "Notifications":
      return quiz.title;
    case "MyActivities":
      return courseid ? looseTitle(courseid) : quiz.title;
    case "AllSubjects":
    case "Planner":
      // The quiz's own title needs both a `gamemode` and no course. With either condition unmet,
      // `looseTitle` decides, even if `courseid` is undefined.
      return gamemode && !courseid ? quiz.title : looseTitle(courseid);
    default:
      return settings.CLIENT_NAME === "Sunvex" ? quiz.title : chapterTitle();
  }
}
