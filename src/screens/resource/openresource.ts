import { OBJECT_SUPPORT_DOCS, OBJECT_VIDEO } from "../../config/constants";
import { CONTROLLER } from "../../core/controller";
import { showProgress } from "../../core/life/progress";
import { readRecord } from "../../core/objectstore";
import { platform } from "../../native";
import { loadStreamEngine } from "../../player/engines/loadstreamengine";
import { Resource } from "../../services/catalogue/records";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { isResourcePlayable } from "../../shell/access/access";
import type { ResourceParams } from "../../shell/links/resourceparams";

/** Fetches a lecture's code while the student still chooses, so that the tap doesn't wait for it. */
export function prepareLecture(): void {
  CONTROLLER.prepareView("Resource");
  if (USER_PRODUCT_TYPE !== "offline" && platform.getNetworkState()) loadStreamEngine().catch(() => {});
}

/** Opens a lecture or document if the student may see it now, who otherwise has been told why not. */
export function openResource(params: ResourceParams): boolean {
  const { resourceid, courseid, catid, chapterid } = params;
  const type = params.supportdoc ? OBJECT_SUPPORT_DOCS : OBJECT_VIDEO;
  using _loading = showProgress();
  const isPlayable = isResourcePlayable(resourceid, courseid, type, catid, {
    isPlaying: true,
    params,
  });
  if (!isPlayable) return false;
  CONTROLLER.enter({ ...CONTROLLER.place, chapterid });
  const record = params.resourceData ?? readRecord(type, resourceid, Resource);
  // A bookmark on a document holds a page, unless it was made for the whole.
  const page = (params.mode === "bookmark" && Number(params.duration)) || undefined;
  if (record?.type === "Document") CONTROLLER.loadView("BookItem", { ...record, courseid, chapterid, page });
  else CONTROLLER.loadView("Resource", params);
  return true;
}

/** The media notification names the lecture and its neighbours. */
export function setMediaTitles<T extends { title: string }>(list: readonly T[], item: T): void {
  const place = list.indexOf(item);
  platform.setPreference("previous_media", list[place - 1]?.title ?? "");
  platform.setPreference("media_title", item.title);
  platform.setPreference("next_media", list[place + 1]?.title ?? "");
}
