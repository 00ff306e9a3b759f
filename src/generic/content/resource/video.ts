import { refuse } from "../../../core/dialogs";
import { platform, publish } from "../../../native";
import { PlayerManager } from "../../../player/manager";
import { openIndex, openLectureMenu, openNotes } from "../../../player/screen/panels";
import { play } from "../../../player/screen/play";
import { sourceOf } from "../../../player/screen/source";
import { titleoverlay } from "../../../player/screen/templates";
import { startPoint } from "../../../player/watching/startpoint";
import { closeViewing } from "../../../player/watching/viewing";
import { lastViewing } from "../../../services/catalogue/viewings";
import { OBJECT_USER_ID } from "../../../session/session";
import { checkSdCardCompatibility } from "../../../shell/access/memorycard";
import { storeType } from "../../access/kindrule";
import type { ContentParams } from "../../access/opencontent";
import { sequenceState } from "../../access/state";
import { closeMenu } from "../../base/rightmenu";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../controller";
import { contentViewings } from "../../services/history";
import { checkCaptionsAvailable, showCaptions } from "./captions";
import { contentFrame, SEALED } from "./frames";
import type { Content, Scene } from "./scene";
import { drawInto, drawStage, getVVHGroupid, keepViewing } from "./stage";

/** Where the video plays from; nothing when it can't, which the learner has then been told. */
function playPath(params: ContentParams, content: Content) {
  const { resourceid, courseid, catid } = params;
  const type = storeType(params);
  if (!checkSdCardCompatibility(courseid, catid, resourceid, type)) return undefined;
  const [mode, address] = CONTROLLER.getService("Resource").getResourcePath(
    resourceid,
    courseid,
    catid,
    type,
    content,
  );
  if (mode !== "error") return { address, ...sourceOf(mode, address) };
  refuse(address);
  return undefined;
}

/** An activity is a single content, not a place in a topic: it has no title with ways on. */
const isActivity = () => CONTROLLER.origin.from === "MyActivities";

/**
 * A film runs nothing, but plays only with the origin that it comes from. No character of its name may end the path
 * early for the device's server, which would then answer with a page.
 */
const isFilm = (address: string) => /^[^#?%;]+\.mp4$/.test(address);

/**
 * A video of another site, in that site's own player. A copy on the device may have come from one nearby: a page in its
 * place could do all that the app's page can.
 */
export function showLink(scene: Scene): void {
  const path = playPath(scene.params, scene.resourceMeta);
  if (!path) return scene.leave();
  CONTROLLER.setVariable("resourcevvhmode", path.viewmode);
  const mayHaveOrigin = path.viewmode === 1 || isFilm(path.address);
  const frame = contentFrame(scene, path.address, mayHaveOrigin ? undefined : SEALED);
  if (isActivity() && !scene.params.solution_embed) drawInto("#content_wrapper", frame);
  else drawStage(scene, frame);
  platform.keepScreenOn();
  keepViewing(scene);
}

export async function showResource(scene: Scene): Promise<void> {
  const { params, resourceMeta: record, life } = scene;
  const path = playPath(params, record);
  if (!path) return scene.leave();
  CONTROLLER.setVariable("resourcevvhmode", path.viewmode);
  const lecture = {
    ...path,
    ...startOf(params, record),
    record,
    totalduration: record.duration ?? "",
    poster: CONTROLLER.getService("ContentUtils").getResourcePosterPath(record.nid),
    isStretched: !params.solution_embed,
  };
  const place = params.solution_embed ? ".solution_embed_wrapper" : "#content_wrapper";
  if (!(await play({ ...params, groupid: getVVHGroupid(params) }, lecture, place, life))) return;

  const container = PlayerManager.currPlayer?.container;
  const maySeek = sequenceState.SEEK_ENABLED || hasCompleted(params);
  container?.classList.toggle("unseekable", !maySeek);
  showCaptions(container?.querySelector("video"), checkCaptionsAvailable(record.captions), life);
  if (params.solution_embed) platform.setDeviceOrientation("remove");
  else surround(scene);
}

function hasCompleted({ chapterid, resourceid }: ContentParams): boolean {
  const viewings = contentViewings("", chapterid, "chapter");
  return viewings.some((viewing) => viewing.resourceid === resourceid && viewing.status === "completed");
}

function startOf(params: ContentParams, { duration }: Content) {
  const { resourceid, courseid, chapterid, catid } = params;
  const groupid = settings.USERGROUP_SPECIFIC_VVH ? getVVHGroupid(params) : "";
  const last = lastViewing({
    uid: OBJECT_USER_ID,
    resourceid,
    categoryid: catid,
    courseid,
    chapterid,
    groupid,
  });
  return startPoint(duration, params.duration ?? params.solutionDuration, last);
}

/** The title, the menu and the ways on. */
function surround({ resourceMeta: { nid, title }, life, move }: Scene): void {
  platform.keepScreenOn();
  platform.setStatusAndNavigationBar(false);
  const [index] = CONTROLLER.getService("Resource").getIndexOfresource(nid).videoindex;
  const onIndexMenuClick = index?.items.length ? () => openIndex(index, life) : undefined;
  const onMenuClick = () =>
    openLectureMenu(() => openNotes(nid, life, { playsAfterBack: false }), onIndexMenuClick);
  if (!isActivity()) drawInto("#lecture", titleoverlay({ title, move, openMenu: onMenuClick }), false);

  const goOn = (step: 1 | -1) => () => {
    if (!life.aborted) move(step, true);
  };
  publish({ "PlayerManager.nextVideo": goOn(1), "PlayerManager.prevVideo": goOn(-1) });
  PlayerManager.addEvent("finish", () => {
    if (!settings.CONTINUE_NEXT_VIDEO) return;
    closeMenu();
    closeViewing();
    setTimeout(goOn(1), 100);
  });
}
