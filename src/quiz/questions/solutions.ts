import { OBJECT_BOOK, OBJECT_VIDEO } from "../../config/constants";
import { ERROR_MESSAGE } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { beginApproach } from "../../core/life/life";
import { showProgress } from "../../core/life/progress";
import { readRecord } from "../../core/objectstore";
import { id, list, record } from "../../core/shape";
import { platform } from "../../native";
import { guard } from "../../native/guard";
import { Resource } from "../../services/catalogue/records";
import { isResourcePlayable } from "../../shell/access/access";
import { showSolutionDialog } from "../../shell/frame/back/solution";
import { requireInternet } from "../../shell/frame/online";
import type { ResourceParams } from "../../shell/links/resourceparams";

const TYPES: Partial<Record<string, string>> = { Document: OBJECT_BOOK, Video: OBJECT_VIDEO };

const Filing = record({ subject: list(id), group: list(id), topic: list(id) });

/** Opens a lecture at a second, or a document at a page, over the quiz, whose own chapter may be given. */
export const showSolutionForQuestion = guard(
  "showSolutionForQuestion",
  async (nid: string, solutionType: string, duration: number, chapter?: string) => {
    if (!requireInternet()) return;
    const type = TYPES[solutionType] ?? solutionType;
    const approach = beginApproach();
    using _loading = showProgress("Loading...", approach);
    await CONTROLLER.loadServices("Resource", "ContentUtils", "User");
    if (approach.aborted) return;

    const resourceData =
      readRecord(type, nid, Resource) ?? CONTROLLER.getService("Resource").findOnPortal(nid);
    const params = resourceData && { ...placeOf(resourceData, chapter), resourceid: nid, type, resourceData };
    const mayOpen =
      params &&
      isResourcePlayable(nid, params.courseid, OBJECT_VIDEO, params.catid, { isPlaying: true, params }) !==
        false;
    if (!params) return corvane_dialog_show(ERROR_MESSAGE);
    if (!mayOpen) return;

    CONTROLLER.setVariable("showpopup_for_unsubscribed_video", undefined);
    showSolutionDialog(type);
    if (type === OBJECT_BOOK) {
      platform.setDeviceOrientation("portrait");
      CONTROLLER.loadView("BookItem", { ...resourceData, page: duration, solution_embed: true });
    } else {
      platform.setDeviceOrientation("landscape");
      CONTROLLER.loadView("Resource", { ...params, solution_embed: true, solutionDuration: duration });
    }
  },
);

/** Where the student is; what isn't known of that, the quiz and the solution's own record tell. */
function placeOf(solution: Resource, chapter = ""): Omit<ResourceParams, "resourceid"> {
  const own = Filing(solution);
  const { groupid, catid, courseid } = CONTROLLER.place;
  const { quiz } = CONTROLLER.origin;
  return {
    courseid: (quiz?.courseid ?? courseid) || chapter,
    catid: (quiz?.catid ?? catid) || (own?.subject[0] ?? ""),
    groupid: groupid || (own?.group[0] ?? ""),
    chapterid: quiz?.chapterid || (own?.topic[0] ?? ""),
  };
}
