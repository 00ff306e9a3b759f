import { OBJECT_COURSE } from "../../../config/constants";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { readRecord } from "../../../core/objectstore";
import { Catalogue } from "../../../services/catalogue/records";
import { chapterTitle } from "../../place/context";
import type { Report } from "../params";

/** The title of a test's report; none where the header keeps its own. */
export function reportTitle(report: Report): string | undefined {
  if (settings.ALWAYS_SHOW_QUIZ_TITLE) return report.title;
  const { origin, place } = CONTROLLER;
  switch (origin.from) {
    case "TestSeries":
      return origin.collection.title === "Active Tests" ? undefined : origin.collection.title;
    case "ListAllQuizzes":
      return undefined;
    case "MyActivities":
      return report.gameMode ? report.title : report.courses[0] && looseTitle(report.courses[0]);
    case "Notifications":
      return report.gameMode ? report.title : looseTitle(place.courseid);
    case "AllSubjects":
    case "Planner":
      return report.gameMode ? report.title : looseTitle(report.courses[0]);
    default:
      return settings.CLIENT_NAME === "Sunvex" ? report.title : chapterTitle();
  }
}

/** The title for a quiz that wasn't opened from its chapter: the chapter's all the same, if it has one. */
export function looseTitle(courseid = ""): string {
  const { origin } = CONTROLLER;
  const title = readRecord(OBJECT_COURSE, courseid, Catalogue.chapter)?.title;
  return title || (origin.from === "Planner" && origin.title) || "Quiz Of the Day";
}
