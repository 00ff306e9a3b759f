import { refuse } from "../../../core/dialogs";
import { guard } from "../../../native/guard";
import { PlayerManager } from "../../../player/manager";
import { closeViewing } from "../../../player/watching/viewing";
import type { Resource } from "../../../services/catalogue/records";
import { testState } from "../../../shell/student/teststate";
import { kindOf, storeType } from "../../access/kindrule";
import { type ContentParams, openContent } from "../../access/opencontent";
import { OBJECT_SUPPORT_DOCS } from "../../config/constants";
import { FIRST_CONTENT_MSG } from "../../config/messages";
import { CONTROLLER } from "../../controller";
import { contentsOfTopic } from "../../groups/groups";

/** Opens the content beside this one in its topic. `autonext` is true where the learner hasn't tapped for it. */
export const moveFrom = guard("nextResource", (params: ContentParams, step: 1 | -1, autonext = false) => {
  const { current, neighbour } = besideOf(params, step);
  if (!current) return;
  const isQuiz = CONTROLLER.origin.quiz !== undefined;
  if (!neighbour && step > 0) {
    if (!autonext || kindOf(current) === "video") CONTROLLER.onBack();
  } else if (neighbour && testState.QUIZ_TIMER) {
    // A timed test asks before it is left.
    CONTROLLER.onBack();
  } else if (!(neighbour ? openNeighbour(params, neighbour, step) : refuse(FIRST_CONTENT_MSG))) {
    pauseForMessage();
  } else if (isQuiz) {
    // Other entries end with their screen; that of a quiz waits for its result.
    closeViewing();
  }
});

/** A content and its neighbour; neither where the topic doesn't list the content. */
export function besideOf(params: ContentParams, step: 1 | -1): { current?: Resource; neighbour?: Resource } {
  const list = listOf(params);
  const place = list.findIndex(({ nid }) => nid === params.resourceid);
  return place < 0 ? {} : { current: list[place], neighbour: list[place + step] };
}

function listOf(params: ContentParams): Resource[] {
  return params.type === OBJECT_SUPPORT_DOCS
    ? CONTROLLER.getService("Chapter").getSupportDocsForChapter(params.chapterid).supportdocs
    : contentsOfTopic(params.chapterid);
}

/** Nothing but the place and the list go on: a note's time, a task or a test belong to the content that is left. */
export function openNeighbour(from: ContentParams, { nid: resourceid }: Resource, step: 1 | -1): boolean {
  const { catid, groupid, courseid, chapterid, updateVideoViewHistory } = from;
  const params = { catid, groupid, courseid, chapterid, resourceid, updateVideoViewHistory };
  return openContent({ ...params, type: storeType(from) }, { isBack: step < 0 }) === true;
}

function pauseForMessage(): void {
  if (!PlayerManager.isPlaying()) return;
  PlayerManager.pauseVideo();
  const life = CONTROLLER.activeView?.life;
  document
    .getElementById("alert_dialog")
    ?.addEventListener("dialogclose", () => PlayerManager.playVideo(), { signal: life });
}
