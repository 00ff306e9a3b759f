import { refuse } from "../../core/dialogs";
import { showProgress } from "../../core/life/progress";
import { readRecord } from "../../core/objectstore";
import { record, text } from "../../core/shape";
import { guard } from "../../native/guard";
import { type Book, Resource } from "../../services/catalogue/records";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { requireInternet } from "../../shell/frame/online";
import type { ResourceParams } from "../../shell/links/resourceparams";
import {
  OBJECT_BOOK,
  OBJECT_QUIZ,
  OBJECT_VIDEO,
  RESOURCE_TYPE_ASSESSMENT,
  RESOURCE_TYPE_HTML,
  RESOURCE_TYPE_LINK,
  RESOURCE_TYPE_QUIZ,
  RESOURCE_TYPE_TEST_COLLECTION,
} from "../config/constants";
import {
  ERROR_MESSAGE,
  FILE_DOWNLOAD_IN_PROGRESS,
  FILE_NOT_AVAILABLE_AND_DOWNLOAD,
  NO_RESOURCE_ERROR,
  RESOURCE_ERROR,
} from "../config/messages";
import { CONTROLLER } from "../controller";
import { showDownloadDialog } from "../downloads/dialogs";
import { isResourcePlayable } from "./gate";
import { isPackage } from "./gaterule";
import { admitQuiz, renderTestCollection } from "./quizstart";
import { isDue } from "./schedule";
import { isVideoViewable } from "./sequence";

/** How a content of each type opens. Lists, cards and the search differ in what they ask first. */
export type Opener = (content: Resource, place: ResourceParams) => boolean;

/**
 * Takes a content through all gates to the screen of its kind. False once the learner has been told why it stays
 * shut. Its screens need the services "Course", "Quiz" and "Resource".
 */
export const openContent = guard(
  "openContent",
  (place: ResourceParams, openByType: Opener = asListed): boolean => {
    using _loading = showProgress();
    const content = readRecord(OBJECT_VIDEO, place.resourceid, Resource);
    const opens =
      isVideoViewable(place) &&
      isDue(place) &&
      (content ? openByType(content, place) : refuse(NO_RESOURCE_ERROR));
    return opens;
  },
);

/** From a row of a chapter. */
export const asListed: Opener = (content, place) => {
  const { type } = content;
  if (type === "Video") return play(place);
  if (type === RESOURCE_TYPE_QUIZ) return isReachable() && show({ ...place, type });
  if (type === RESOURCE_TYPE_ASSESSMENT)
    return isReachable() && !!admitQuiz(content.url ?? "", place.courseid) && show(place);
  if (type === RESOURCE_TYPE_TEST_COLLECTION) return renderTestCollection(place);
  if (type.toLowerCase() === "html" && Page(content)?.description) return play(place);
  if (type !== RESOURCE_TYPE_HTML && type.toLowerCase() === "html") return refuse(RESOURCE_ERROR);
  if (isPackage(type) || content.source === RESOURCE_TYPE_LINK) return isReachable() && play(place);
  return isFileAtHand(content, place.courseid, true) && openDocument(content, place);
};

/** From the card that offers what was seen last. With memory cards it is only a picture. */
export const asLastSeen: Opener = (content, place) => {
  if (USER_PRODUCT_TYPE === "offline" || !isReachable()) return false;
  if (content.type === RESOURCE_TYPE_QUIZ) return requireInternet() && asListed(content, place);
  if ([RESOURCE_TYPE_ASSESSMENT, RESOURCE_TYPE_TEST_COLLECTION].includes(content.type))
    return asListed(content, place);
  if (!mayPlay(place)) return false;
  const [mode, reason] = CONTROLLER.getService("Resource").getResourcePath(
    content.nid,
    place.courseid,
    place.catid,
  );
  return mode === "error" ? refuse(reason) : show(place);
};

/** From a hit of the search. */
export const asFound: Opener = (content, place) => {
  const { nid, type, filetype } = content;
  const { courseid, chapterid, catid } = place;
  if (type === "Video") return play(place);
  if (type === RESOURCE_TYPE_QUIZ) {
    const isAllowed =
      USER_PRODUCT_TYPE === "offline" || (requireInternet() && mayOpen(nid, courseid, OBJECT_QUIZ, catid));
    return isAllowed && show({ ...place, type });
  }
  if (type === RESOURCE_TYPE_TEST_COLLECTION) return requireInternet() && renderTestCollection(place);

  if (!isReachable()) return false;
  if (type === RESOURCE_TYPE_ASSESSMENT)
    return mayOpen(content.url ?? "", courseid, OBJECT_QUIZ) && show(place);
  if (isPackage(type)) return mayOpen(nid, courseid, OBJECT_VIDEO) && show(place);
  if (type === "Document" && filetype === "pdf") return isFileAtHand(content, courseid) && show(place);
  if (!isFileAtHand(content, courseid, true)) return false;
  return filetype === "pdf" ? showBook(content, { courseid, chapterid }) : openDocument(content, place);
};

const Page = record({ description: text });

const isReachable = () => USER_PRODUCT_TYPE !== "online" || requireInternet();
const mayPlay = (place: ResourceParams) =>
  mayOpen(place.resourceid, place.courseid, OBJECT_VIDEO, place.catid, { playing: place });
const play = (place: ResourceParams) => mayPlay(place) && show(place);

function openDocument(content: Resource, place: ResourceParams): boolean {
  const { courseid, chapterid, catid } = place;
  if (!mayOpen(content.nid, courseid, OBJECT_BOOK, catid, { isContent: true })) return false;
  if (content.filetype === "pdf") return showBook(content, { courseid, chapterid });
  return Object.keys(CONTROLLER.getVariable("activeresourcepath") ?? {}).length
    ? show(place)
    : refuse(ERROR_MESSAGE);
}

function showBook(content: Resource, place: Pick<ResourceParams, "courseid" | "chapterid">): true {
  CONTROLLER.loadView("BookItem", { ...content, ...place });
  return true;
}

export function isFileAtHand(content: Book, courseid: string, offersDownload = false): boolean {
  const { nid, youtube_id } = content;
  const { filestatus, version } = CONTROLLER.getService("ContentUtils").isFileAvailable(
    nid,
    youtube_id,
    courseid,
    "ebook",
  );
  if (filestatus === "In Progress" && version !== "old") return refuse(FILE_DOWNLOAD_IN_PROGRESS);
  if (filestatus !== "Not Available") return true;
  if (USER_PRODUCT_TYPE !== "offline") return requireInternet();
  if (offersDownload) showDownloadDialog(FILE_NOT_AVAILABLE_AND_DOWNLOAD, content, courseid);
  return !offersDownload;
}

const mayOpen = (...question: Parameters<typeof isResourcePlayable>) =>
  isResourcePlayable(...question) !== false;

function show(params: ResourceParams): true {
  CONTROLLER.loadView("Resource", params);
  return true;
}
