/*
 * Opens what a notification points to. Items, quizzes, chapters and quiz lists wait for the target
 * module and the gate services, which load side by side, and then go to the function of the same
 * name there. Forum and test collection need neither and load their view at once, provided there
 * is a connection.
 */
import { beginApproach } from "../../core/life/life";
import { extractQueryParam } from "../../core/markup/text";
import { guard } from "../../native/guard";
import { requireInternet } from "../../shell/frame/online";
import { GATES } from "../access/needs";
import { CONTROLLER } from "../controller";

export * from "../../shell/links/openers";

// What notifications open passes the generic gates, and needs no choice of a group first.

type Targets = typeof import("./targets");

/** The gates aren't loaded with the first screen. */
const lazily = <K extends keyof Targets>(name: K) =>
  guard(name, async (target: Parameters<Targets[K]>[0]) => {
    // Begun before the first await, so that an abort during the loading is noticed afterwards and
    // the late target isn't opened.
    const approach = beginApproach();
    const [targets] = await Promise.all([import("./targets"), CONTROLLER.loadServices(...GATES)]);
    if (!approach.aborted) (targets[name] as (given: typeof target) => unknown)(target);
  });

export const callResourceView = lazily("openItem");
export const callEbookView = callResourceView;
export const callQuizView = lazily("openQuiz");
export const callCoursePage = lazily("openPlace");
export const callQuizListView = lazily("openQuizList");

export function callForum(address: string): void {
  if (!requireInternet()) return;
  // Of the current place only the subject is kept.
  CONTROLLER.enter({ catid: CONTROLLER.place.catid });
  CONTROLLER.origin = { from: "Notifications" };
  CONTROLLER.loadView("ForumTopics", extractQueryParam(address).ftid);
}

export function callTestCollection(address: string): void {
  if (requireInternet()) CONTROLLER.loadView("TestCollection", extractQueryParam(address).tcid);
}
