import { html } from "lit-html";
import { QUIZZES_TITLE } from "../../config/quiz";
import { corvane_dialog_show } from "../../core/dialogs";
import { dropPicture } from "../../core/dom/handlers";
import { showProgress } from "../../core/life/progress";
import { sortByRank } from "../../core/lists";
import { list, record, text } from "../../core/shape";
import { platform } from "../../native";
import { guard } from "../../native/guard";
import {
  type Progress,
  type ProgressRow,
  tallyChapters,
  tallySubjects,
} from "../../services/progress/progress";
import { type Seen, sumSeen } from "../../services/progress/shares";
import { OBJECT_USER_GROUPS } from "../../session/session";
import { dashboard } from "../../widgets/charts/dashboard";
import { subjectsState } from "../catalogue/state";
import { activeGroup, listSubjects, onlySubject, type Tile } from "../catalogue/subjectlist";
import {
  OBJECT_CATEGORY,
  OBJECT_CATEGORY_TITLE,
  OBJECT_COURSE,
  OBJECT_COURSE_TITLE,
} from "../config/constants";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { PageView } from "../hub/pageview";
import { quoted } from "../study/counting";
import { getCompletionByChapter, getCompletionBySubject, listedChapters } from "./counts";
import "./progress.css";

const InGroups = record({ groups: list(text) });

/** A part that can't be counted shows nothing, and the others stand. */
const orNothing = (count: () => Seen): Seen => guard("getCompletion", count)() ?? { seen: 0, total: 0 };

const isSubjectsSkipped = () => subjectsState.hasOneSubject && settings.CHECK_CATEGORY_COUNT;

type RowOptions = Pick<Parameters<typeof dashboard>[1], "open" | "picture">;

abstract class ProgressView<P extends unknown[]> extends PageView<P> {
  override getTitle(): string {
    return settings.DASHBOARD_TITLE;
  }

  protected draw(progress: Progress, part: string, rows: RowOptions): void {
    const contents = settings.CONTENTS_TITLE;
    const words = {
      heading: `${part} summary`,
      seenLabel: `${contents} seen`,
      contents,
      quizzes: QUIZZES_TITLE,
    };
    this.renderTemplate(dashboard(progress, { ...words, ...rows }), "content_wrapper");
  }

  override onBack(): void {
    CONTROLLER.enter({});
    super.onBack();
  }
}

/** How much the learner has seen and scored in each subject. */
export class DashboardView extends ProgressView<[]> {
  protected override renderContent(): void {
    if (settings.ENABLE_LANG_SUPPORT) platform.setPreference("lang", settings.GLOBAL_LANG);
    const groupid = activeGroup();
    if (settings.TAKE_USER_GROUPS) chooseBatch();
    const subjects = sortByRank(listSubjects(groupid, settings.CATEGORIES_FROM_USER_GROUPS).tiles);
    const only = onlySubject(subjects);
    if (only) return CONTROLLER.loadView("DashBoardChapter", only.nid);

    const groups = settings.GROUP_SPECIFIC_DATA ? groupid : quoted(OBJECT_USER_GROUPS);
    const progress = tallySubjects(
      subjects,
      (subject) => [orNothing(() => getCompletionBySubject(subject, groups))],
      (quiz) => !settings.GROUP_SPECIFIC_DATA || InGroups(quiz)?.groups.includes(groupid) === true,
    );
    // The row's place tells its subject, since two batches may list the same one.
    const subjectOf = (row: ProgressRow) => subjects[progress.rows.indexOf(row)];
    this.draw(progress, OBJECT_CATEGORY_TITLE, {
      picture: (row) => poster(subjectOf(row)),
      open: (row) => openSubject(subjectOf(row)),
    });
  }
}

/** The same for the chapters of one subject. */
export class DashBoardChapterView extends ProgressView<[catid: string]> {
  protected override renderContent(catid: string): void {
    using _loading = showProgress("Loading");
    CONTROLLER.enter({ catid });
    const groupid = activeGroup();
    const chapters = listedChapters(catid, groupid);
    const count = (...ids: string[]) => orNothing(() => getCompletionByChapter(groupid, ids));
    // Counted at once, so that a resource in two chapters counts once.
    const whole = sumSeen([count(...chapters.map(({ nid }) => nid))]);
    this.draw({ ...tallyChapters(chapters, count), ...whole }, OBJECT_COURSE_TITLE, { open: openChapter });
  }

  override onBack(): void {
    if (isSubjectsSkipped()) super.onBack();
    else CONTROLLER.loadView("Dashboard");
  }
}

const poster = ({ posterpath }: Tile) =>
  html`<span class="picture progress_poster"><img src=${posterpath} alt="" @error=${dropPicture} /></span>`;

function chooseBatch(): void {
  const known = CONTROLLER.getVariable("activebatches")?.batches ?? [];
  const first = known.at(0) ?? CONTROLLER.getService("User").getUserGroupsData().batches.at(0);
  if (first && !CONTROLLER.getVariable("activebatchid")) CONTROLLER.setVariable("activebatchid", first.nid);
}

function openSubject({ nid, batchid, courseslength }: Tile): void {
  if (!courseslength)
    return corvane_dialog_show(`There are no ${OBJECT_COURSE}s under this ${OBJECT_CATEGORY}`);
  if (batchid) CONTROLLER.setVariable("activebatchid", batchid);
  CONTROLLER.loadView("DashBoardChapter", nid);
}

function openChapter({ nid }: ProgressRow): void {
  const needsQuiz = settings.PROJECT_TITLE.toLowerCase() === "quenbo-strell";
  if (needsQuiz && !CONTROLLER.getService("Course").getQuizForCourse(nid).quiz.length) return;
  CONTROLLER.loadView("DashBoardQuiz", nid);
}
