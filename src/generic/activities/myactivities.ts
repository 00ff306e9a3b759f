/*
 * Lists the activities set for the learner as cards under a status filter, and opens the one that
 * is tapped. `renderContent` fetches the list, filters it and gives each card a callback into
 * `open`, which turns away ended work or hands on by task type. Quizzes and content go to other
 * functions, while an assignment is drawn over the list within this same view. The chosen filter
 * lives in `activityState`, so it outlasts the view.
 */
import { html } from "lit-html";
import { getSyncedServerTime } from "../../core/clock";
import { refuse } from "../../core/dialogs";
import { turnTo } from "../../core/dom/orientation";
import { showProgress } from "../../core/life/progress";
import { notLoaded } from "../../core/markup/notice";
import { readRecord } from "../../core/objectstore";
import { getResultsTime } from "../../core/time/dates";
import { platform } from "../../native";
import { Chapter } from "../../services/catalogue/records";
import { onAccessDenied } from "../../shell/entry/denied";
import { requireInternet } from "../../shell/frame/online";
import { activeGroup } from "../catalogue/subjectlist";
import { OBJECT_COURSE } from "../config/constants";
import { NO_ACTIVITIES_MESSAGE } from "../config/messages";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { getUserActiveGroupsofGroup } from "../groups/groups";
import { PageView } from "../hub/pageview";
import { type Activity, STATUS } from "../services/tasks";
import { ACTIONS, getDataBasedOnFilter, hasEnded, statusText } from "./activityrule";
import { showAssignmentContent } from "./attemptpage";
import { takeQuiz, watchContent } from "./opentask";
import { activityState } from "./state";
import { listDate, statusFilter, workCard, workList } from "./statuslist";

/** What the portal has set for the learner, across the chapters. */
export class MyActivitiesView extends PageView<[filter?: string]> {
  /**
   * Tells `onBack` that the list has been replaced by an assignment although no other view was
   * loaded.
   */
  #isInAssignment = false;

  override getTitle(): string {
    return settings.MY_ACTIVITIES_TITLE;
  }

  /**
   * The default is read at each call, so the retry button, which passes nothing, repeats the
   * filter stored by the failed attempt.
   */
  protected override renderContent(filter = activityState.ACTIVE_STATUS): void {
    using _loading = showProgress();
    activityState.ACTIVE_STATUS = filter;
    const activities = CONTROLLER.getService("Task").getAllMyActivities(groupsAskedFor());
    // The service answers with the bare number 403 in place of a list, so this check must precede
    // the general one for a missing list.
    if (activities === 403) return void onAccessDenied();
    if (!activities)
      return this.renderTemplate(
        notLoaded("The activities could not be loaded.", () => this.renderContent()),
        "content_wrapper",
      );

    CONTROLLER.origin = { from: "MyActivities" };
    const cards = getDataBasedOnFilter(activities, filter).map((each) =>
      activity(each, () => this.open(each)),
    );
    const choice = statusFilter(filter, (chosen) => this.loadViewBasedOnValue(chosen));
    const list = workList(choice, cards, NO_ACTIVITIES_MESSAGE);
    this.renderTemplate(html`<div class="page lists cards">${list}</div>`, "content_wrapper");
  }

  override onBack(): void {
    // Back from an assignment loads the list again after the turn to portrait, instead of leaving
    // the activities.
    if (this.#isInAssignment) turnTo("portrait", () => CONTROLLER.loadView("MyActivities"), this.life);
    else super.onBack();
  }

  loadViewBasedOnValue(filter: string): void {
    this.renderContent(filter);
    // Drawing is synchronous, so the select is already in the page here; after a failed load it
    // may be missing.
    document.getElementById("attempt_status_filter")?.focus();
  }

  private open(chosen: Activity): void {
    if (!requireInternet()) return;
    const { task_type, course_id: courseid, end_timestamp: end } = chosen;
    const task = { task_id: chosen.task_nid, task_status: chosen.status };
    // Server time is in milliseconds and the rule takes seconds. An ended quiz with unfinished
    // answers passes this check and goes on to `takeQuiz`.
    if (hasEnded(chosen, getSyncedServerTime() / 1000) && !isUnfinished(chosen)) {
      refuse(`${settings.MYACTIVITIES_END_DATE_MESSAGE} ${end ? getResultsTime(end) : ""}`);
    } else if (task_type === "assignment") this.takeAssignment(chosen);
    else if (task_type === "take assessment") takeQuiz(chosen.quiz_nid, task);
    else watchContent({ resourceid: chosen.video_nid, courseid, chapterid: chosen.topic_id }, task);
  }

  private takeAssignment({ assg_nid, course_id, course_title, title }: Activity): void {
    this.#isInAssignment = true;
    platform.setDeviceOrientation("landscape");
    // Portrait is restored whichever way the view ends, not only through `onBack`.
    this.life.addEventListener("abort", () => platform.setDeviceOrientation("portrait"));
    showAssignmentContent(assg_nid, course_id, course_title || title, this.life);
  }
}

/** What was answered in time is still handed in, as everywhere. */
const isUnfinished = ({ task_type, quiz_nid }: Activity) =>
  task_type === "take assessment" && CONTROLLER.getService("Quiz").hasUnfinishedAnswers(quiz_nid);

/**
 * Gives group ids as one comma-separated string, such as "12,15"; it is empty when the data isn't
 * specific to a group.
 */
function groupsAskedFor(): string {
  if (!settings.GET_ACTIVE_GROUPS_OF_GROUP) return settings.GROUP_SPECIFIC_DATA ? activeGroup() : "";
  return getUserActiveGroupsofGroup(activeGroup()).join(",");
}

/**
 * With a stored chapter "Algebra", "Test 1" becomes "Test 1 from", the value of `OBJECT_COURSE`,
 * then "Algebra"; without a record the title stays bare.
 */
function addCourseTitle({ title, course_id }: Activity): string {
  const chapter = readRecord(OBJECT_COURSE, course_id, Chapter);
  return chapter ? `${title} from ${OBJECT_COURSE} ${chapter.title}` : title;
}

function activity(each: Activity, open: () => void) {
  const action = ACTIONS[each.task_type];
  const lines = [
    `Start Date: ${listDate(each.start_timestamp)}`,
    `End Date: ${listDate(each.end_timestamp)}`,
    ...(each.due_timestamp ? [`Due On: ${listDate(each.due_timestamp)}`] : []),
    `Status: ${statusText(each, settings.PROJECT_TITLE)}`,
  ];
  // A task type without an entry in `ACTIONS` still gets a card, but a disabled one, as does
  // upcoming work.
  const opens = action && each.status !== STATUS.upcoming;
  return workCard({ title: addCourseTitle(each), lines, action, open: opens ? open : undefined });
}
