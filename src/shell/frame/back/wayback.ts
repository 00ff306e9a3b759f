import { CONTROLLER } from "../../../core/controller";
import type { ScreenKey, ScreenParams } from "../../../core/tables";
import type { Variables } from "../../../core/variables";

/** What tells where a lecture, a document or a test was opened from. */
const TRACES = [
  "previousView",
  "videoShareParams",
  "notificationView",
  "bookmark_view",
  "activesearchtext",
  "activecatid",
  "activecourseid",
] as const;

export type Traces = Partial<Pick<Variables, (typeof TRACES)[number]>>;
type Step = { [K in ScreenKey]: [screen: K, ...ScreenParams<K>] }[ScreenKey];

/** Where back leads: to the first screen whose traces are there. */
export function wayBack(traces: Traces): Step {
  const { activesearchtext: text, activecatid: catid, activecourseid: courseid } = traces;
  if (traces.previousView === "VideoShare") {
    const shared = traces.videoShareParams;
    return shared && shared.showVideoShare ? ["VideoShare", shared] : ["AllSubjects"];
  }
  if (traces.notificationView === "true") return ["Notifications"];
  if (traces.bookmark_view === "bookmark") return ["Bookmarks"];
  if (text) return ["Search", text];
  if (!catid) return ["AllSubjects"];
  return courseid ? ["Course", courseid] : ["Category", catid];
}

export function currentWayBack(): Step {
  return wayBack(Object.fromEntries(TRACES.map((name) => [name, CONTROLLER.getVariable(name)])) as Traces);
}

export function openWayBack(): void {
  const [screen, ...params] = currentWayBack();
  forgetTraces();
  CONTROLLER.loadView(screen, ...params);
}

/** To the chapter or the subject that the student is in, else to the subjects. */
export function openBrowsedPlace(): void {
  const [screen, ...params] = wayBack({
    activecatid: CONTROLLER.getVariable("activecatid"),
    activecourseid: CONTROLLER.getVariable("activecourseid"),
  });
  CONTROLLER.loadView(screen, ...params);
}

/** From then on, back leads to the chapter again. */
export function forgetTraces(): void {
  CONTROLLER.setVariable("videoShareParams", "");
  CONTROLLER.setVariable("notificationView", "false");
  CONTROLLER.setVariable("bookmark_view", "");
  CONTROLLER.setVariable("activesearchtext", "");
}
