import { OBJECT_COURSE } from "../../../config/constants";
import { QUIZZES_TITLE } from "../../../config/quiz";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { readRecord } from "../../../core/objectstore";
import { Chapter } from "../../../services/catalogue/records";
import type { Quiz } from "../../../services/quiz/quiz";
import { testState } from "../../../shell/access/teststate";
import { chapterTitle } from "../../report/context";
import type { QuizParams } from "../params";

/** The quiz's own title, or in some builds that of the place which it was opened from. */
export function getTitle(quiz: Quiz, { gamemode }: QuizParams): string {
  if (settings.ALWAYS_SHOW_QUIZ_TITLE) return quiz.title;
  const collection = testState.TEST_COLL_ID ? testState.TEST_COLL_ID.title : "";
  const from = CONTROLLER.getVariable("previousView");
  const isNotified = CONTROLLER.getVariable("notificationType") === "action";
  const isOutsideChapter = from === "AllSubjects" || isNotified;

  if (collection === "Active Tests") return collection;
  if (isOutsideChapter && CONTROLLER.getVariable("listallquizzes") === "true") return QUIZZES_TITLE;
  if (from === "TestSeries") return collection || quiz.title;
  if (!isOutsideChapter) return settings.CLIENT_NAME === "Sunvex" ? quiz.title : chapterTitle();
  if (isNotified) return quiz.title;

  const [courseid] = quiz.courses;
  if (!courseid && (gamemode || CONTROLLER.getVariable("myactivity") === "true")) return quiz.title;
  const chapter = courseid && readRecord(OBJECT_COURSE, courseid, Chapter)?.title;
  return chapter || CONTROLLER.getVariable("quiz_title") || "Quiz Of the Day";
}
