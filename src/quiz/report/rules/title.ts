import { OBJECT_COURSE } from "../../../config/constants";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { readRecord } from "../../../core/objectstore";
import { Catalogue } from "../../../services/catalogue/records";
import { testState } from "../../../shell/access/teststate";
import { chapterTitle } from "../context";
import type { Report } from "../params";

const variable = CONTROLLER.getVariable.bind(CONTROLLER);

/** Of a test's report; none where the header keeps its own. */
export function reportTitle(report: Report): string | undefined {
  if (settings.ALWAYS_SHOW_QUIZ_TITLE) return report.title;
  const collection = testState.TEST_COLL_ID ? testState.TEST_COLL_ID.title : "";
  if (collection === "Active Tests") return undefined;
  const previousView = variable("previousView");
  if (previousView === "AllSubjects" || variable("notificationType") === "action")
    return looseQuizTitle(report);
  if (previousView === "TestSeries") return collection;
  return settings.CLIENT_NAME === "Sunvex" ? report.title : chapterTitle();
}

/** Of a quiz that wasn't opened from its chapter. */
function looseQuizTitle({ title, gameMode, courses }: Report): string | undefined {
  if (variable("listallquizzes") === "true" || variable("previousView") === "TestSeries") return undefined;
  if (gameMode) return title;
  const fallback = variable("quiz_title") || "Quiz Of the Day";
  const chapter =
    variable("notificationType") === "action" ? (variable("activecourseid") ?? "") : courses.at(0);
  if (chapter !== undefined) return readRecord(OBJECT_COURSE, chapter, Catalogue.chapter)?.title ?? fallback;
  return variable("myactivity") === "true" ? undefined : fallback;
}
