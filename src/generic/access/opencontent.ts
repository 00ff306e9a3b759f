import { refuse } from "../../core/dialogs";
import { showProgress } from "../../core/life/progress";
import { readRecord } from "../../core/objectstore";
import { id, list, record, text } from "../../core/shape";
import { guard } from "../../native/guard";
import { type Book, Resource } from "../../services/catalogue/records";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { requireInternet } from "../../shell/frame/online";
import type { ResourceParams } from "../../shell/links/resourceparams";
import { OBJECT_BOOK, OBJECT_SUPPORT_DOCS, OBJECT_VIDEO } from "../config/constants";
import {
  ERROR_MESSAGE,
  FILE_DOWNLOAD_IN_PROGRESS,
  FILE_NOT_AVAILABLE_AND_DOWNLOAD,
  NO_RESOURCE_ERROR,
  RESOURCE_ERROR,
} from "../config/messages";
import { CONTROLLER } from "../controller";
import { showDownloadDialog } from "../downloads/dialogs";
import { openInChapter } from "../groups/product";
import { isResourcePlayable } from "./gate";
import { type Kind, kindOf, linkedQuiz, storeType } from "./kindrule";
import { admitQuiz, renderTestCollection } from "./quizstart";
import { isDue } from "./schedule";
import { isVideoViewable } from "./sequence";

export interface ContentParams extends ResourceParams {
  /** "false" keeps all but videos out of the view history. */
  updateVideoViewHistory?: string;
  /** The next test of a collection. */
  quizid?: string;
}

/** How the learner comes to the content, as far as that changes what is asked. */
interface Road {
  /** Back through a topic: the order of learning isn't asked for again. */
  isBack?: boolean;
  /** True for a chapter's task: the portal's first answer holds. */
  isTask?: boolean;
}

/**
 * The one way to a content, from lists, cards, the search, its neighbours, notes, tasks and notifications: all that
 * must hold is asked before anything is drawn, kept or reported. False once the learner has been told why it stays
 * shut. The services of `needs.ts` must be loaded.
 */
export const openContent = guard("openContent", (wanted: ContentParams, road?: Road): boolean => {
  using _loading = showProgress();
  return openInChapter(wanted.courseid, () => open(wanted, road));
});

function open(wanted: ContentParams, { isBack, isTask }: Road = {}): boolean {
  const content = readRecord(storeType(wanted), wanted.resourceid, Resource);
  if (!content) return refuse(NO_RESOURCE_ERROR);
  // A task doesn't name the topic.
  const params = { ...wanted, chapterid: wanted.chapterid || (Details(content)?.topic[0] ?? "") };
  if (!(isBack || isVideoViewable(params)) || !isDue(params)) return false;

  const kind = kindOf(content);
  if (kind === "collection") return renderTestCollection(params);
  if (!GATES[kind](params, content, isTask)) return false;
  if (kind === "ebook") CONTROLLER.loadView("BookItem", asBook(content, params));
  else CONTROLLER.loadView("Resource", params);
  return true;
}

/** False once the learner has been told why not. */
type Gate = (params: ContentParams, content: Resource, isTask?: boolean) => boolean;

const isPlayable: Gate = (params, _content, isTask) => {
  const { resourceid, courseid, catid } = params;
  const options = { playing: params, isTask };
  return isResourcePlayable(resourceid, courseid, storeType(params), catid, options) !== false;
};

/** What the portal shows itself, also if the device holds a file of it. */
const isOnPortal: Gate = (...content) => requireInternet() && isPlayable(...content);

const isReadable: Gate = (params, content, isTask) => {
  const { resourceid, courseid, catid } = params;
  const isContent = storeType(params) === OBJECT_VIDEO;
  const type = isContent ? OBJECT_BOOK : OBJECT_SUPPORT_DOCS;
  return (
    isFileAtHand(content, courseid) &&
    isResourcePlayable(resourceid, courseid, type, catid, { isContent, isTask }) !== false
  );
};

const hasQuiz = (nid: string, { courseid }: ContentParams) => admitQuiz(nid, courseid) !== undefined;

/** The portal's answer holds the address at which the browser opens it. */
const hasAddress = () =>
  Object.keys(CONTROLLER.getVariable("activeresourcepath") ?? {}).length > 0 || refuse(ERROR_MESSAGE);

/** The description of a page is its markup. */
const Details = record({ description: text, topic: list(id) });

const GATES: Record<Exclude<Kind, "collection">, Gate> = {
  video: isPlayable,
  link: isPlayable,
  scorm: isPlayable,
  html: isPlayable,
  assignment: isOnPortal,
  tab: isOnPortal,
  inline: (params, content, isTask) =>
    Details(content)?.description ? isPlayable(params, content, isTask) : refuse(RESOURCE_ERROR),
  file: (...content) => isReadable(...content) && hasAddress(),
  ebook: isReadable,
  flash(params, content, isTask) {
    const quiz = linkedQuiz(content.url);
    if (quiz) return hasQuiz(quiz, params);
    return USER_PRODUCT_TYPE === "offline" || (requireInternet() && isPlayable(params, content, isTask));
  },
  assessment: (params, { url = "" }) => hasQuiz(url, params),
};

function asBook(content: Resource, { courseid, catid, chapterid, mode, taskid, task_status }: ContentParams) {
  const place = { courseid, chapterid, searchcatid: catid };
  if (mode !== "task") return { ...content, ...place };
  return { ...content, ...place, mode, task_id: taskid, task_status, updateVideoViewHistory: "false" };
}

/** Where nothing but a memory card has it, a download is offered. */
export function isFileAtHand(content: Book, courseid: string): boolean {
  const { nid, youtube_id } = content;
  const files = CONTROLLER.getService("ContentUtils");
  const { filestatus, version } = files.isFileAvailable(nid, youtube_id, courseid, "ebook");
  if (filestatus === "In Progress" && version !== "old") return refuse(FILE_DOWNLOAD_IN_PROGRESS);
  if (filestatus !== "Not Available") return true;
  if (USER_PRODUCT_TYPE !== "offline") return requireInternet();
  const refusal = files.downloadRefusal(content, courseid);
  if (refusal) return refuse(refusal);
  showDownloadDialog(FILE_NOT_AVAILABLE_AND_DOWNLOAD, content, courseid);
  return false;
}
