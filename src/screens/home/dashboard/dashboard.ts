/*
 * Draws the student's progress on two screens, one row for each subject and, after a tap, one for
 * each chapter of it. Both take group, title and hidden footer from a shared base class and hand
 * their figures to the same template, which calls back with the row that was opened. Back leads
 * from the chapters to the subjects, and from there to the lessons.
 */
import { CONTROLLER } from "../../../core/controller";
import { showProgress } from "../../../core/life/progress";
import { sortByRank } from "../../../core/lists";
import { progressByChapter, progressBySubject } from "../../../services/progress/progress";
import { OBJECT_USER_GROUPS } from "../../../session/session";
import { MavrinView } from "../../../shell/frame/mavrinview";
import { getSubjectsWithChapters } from "../../../shell/groups/groups";
import { hideFooter, openLessons } from "../../../shell/places/footer";
import { dashboard } from "../../../widgets/charts/dashboard";
import { subjectPicture } from "../subjects/subjectpicture";

abstract class ProgressView<P extends unknown[]> extends MavrinView<P> {
  /**
   * Read once, when the view is made: the group of the current place, or else the student's first.
   * It is "" if there is neither.
   */
  protected readonly groupid = CONTROLLER.place.groupid || OBJECT_USER_GROUPS[0] || "";

  override getTitle(): string {
    return "Performance Dashboard";
  }

  protected override setCustomStyles(): void {
    hideFooter();
  }
}

/** How much the student has seen and scored in each subject. */
export class DashboardView extends ProgressView<[]> {
  protected override getHeader() {
    return { search: false, rightMenu: false as const };
  }

  protected override renderContent(): void {
    // The indicator is disposed of when the method ends, even if a line below throws.
    using _loading = showProgress();
    CONTROLLER.enter({});
    const subjects = sortByRank(getSubjectsWithChapters(this.groupid));
    // The subjects come from the one group, but the progress is worked out with all of the
    // student's groups.
    const content = dashboard(progressBySubject(subjects, OBJECT_USER_GROUPS), {
      heading: "Subject summary",
      seenLabel: "Videos seen",
      picture: subjectPicture,
      // The subject's nid arrives in the chapter screen as catid.
      open: ({ nid }) => CONTROLLER.loadView("DashBoardChapter", nid),
    });
    this.renderTemplate(content, "content_wrapper");
  }

  override onBack(): void {
    openLessons();
  }
}

/** The same for the chapters of one subject. */
export class DashBoardChapterView extends ProgressView<[catid: string]> {
  protected override getHeader(catid: string) {
    const subtitle = CONTROLLER.getService("Category").getTitle(catid);
    return { subtitle, search: false, rightMenu: false as const };
  }

  protected override renderContent(catid: string): void {
    CONTROLLER.enter({ catid });
    const content = dashboard(progressByChapter(catid, this.groupid), {
      heading: "Chapter Summary",
      seenLabel: "Videos Seen",
      open: ({ nid }) => CONTROLLER.loadView("DashBoardQuiz", nid),
    });
    this.renderTemplate(content, "content_wrapper");
  }

  override onBack(): void {
    CONTROLLER.loadView("Dashboard");
  }
}
