import { QUIZZES_TITLE } from "../../config/quiz";
import { onLongPress } from "../../core/dom/longpress";
import { showProgress } from "../../core/life/progress";
import { notice, notLoaded } from "../../core/markup/notice";
import { Quiz } from "../../services/catalogue/quiz";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { requireInternet } from "../../shell/frame/online";
import { startQuiz } from "../access/quizstart";
import type { HeaderOptions } from "../base/header";
import { platformView } from "../base/platformview";
import { ERROR_MESSAGE, NO_TESTS_AVAILABLE } from "../config/messages";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { listallquizzes } from "./allquizzes.templates";
import { bindReDownloadQuizClick, quizDownload } from "./chapter/downloads";

/** Every quiz that the portal has for the learner, by chapter. */
export class ListAllQuizzesView extends platformView {
  override getTitle(): string {
    return QUIZZES_TITLE;
  }

  protected override getHeader(): HeaderOptions {
    return { search: false, rightMenu: false };
  }

  protected override renderContent(): void {
    if (!requireInternet()) return this.onBack();
    using _loading = showProgress("Loading");
    CONTROLLER.origin = { from: "ListAllQuizzes" };
    const reply = CONTROLLER.getService("Quiz").getAllModuleQuizzes();
    if (!reply || !reply.quiz.length)
      return this.renderTemplate(
        reply ? notice("test", NO_TESTS_AVAILABLE) : notLoaded(ERROR_MESSAGE, () => this.renderContent()),
        "content_wrapper",
      );

    const place = { catid: CONTROLLER.place.catid, groupid: "", courseid: "" };
    this.renderTemplate(
      listallquizzes(reply.quiz, {
        start: (nid, row) => startQuiz(nid, "", row),
        download: (nid) => quizDownload(nid, place),
      }),
      "content_wrapper",
    );
    onLongPress(document.getElementById("all_quizzes"), (nid) => bindReDownloadQuizClick(nid, place));
    if (USER_PRODUCT_TYPE === "online") return;
    const quizzes = reply.quiz.flatMap(({ quizes }) => quizes.flatMap((quiz) => Quiz(quiz) ?? []));
    CONTROLLER.getService("ContentUtils").checkDownloadStatus(quizzes);
  }

  /** The title of the chapter that the build names. Nothing calls this at present. */
  getCourseTitle(): string {
    const { catid, courseid, groupid } = settings.QUIZZES_CHAPTER;
    return CONTROLLER.getService("Course").getTitle(catid, courseid, groupid);
  }

  override onBack(): void {
    CONTROLLER.loadView("AllSubjects");
  }
}
