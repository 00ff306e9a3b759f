import { readRecord } from "../../core/objectstore";
import { client } from "../../native";
import { Resource } from "../../services/catalogue/records";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { requireInternet } from "../../shell/frame/online";
import type { ResourceParams } from "../../shell/links/resourceparams";
import {
  OBJECT_BOOK,
  OBJECT_QUIZ,
  OBJECT_VIDEO,
  RESOURCE_TYPE_ASSESSMENT,
  RESOURCE_TYPE_QUIZ,
  RESOURCE_TYPE_TEST_COLLECTION,
} from "../config/constants";
import {
  ERROR_MESSAGE,
  FILE_DOWNLOAD_IN_PROGRESS,
  FILE_NOT_AVAILABLE_AND_DOWNLOAD,
  NO_RESOURCE_ERROR,
} from "../config/messages";
import { CONTROLLER } from "../controller";
import { showDownloadDialog } from "../downloads/dialogs";
import { isResourcePlayable, refuse } from "./gate";
import { isPackage } from "./gaterule";
import { renderTestCollection } from "./quizstart";
import { checkScheduleOfChaptersInCourse } from "./schedule";
import { isVideoViewable } from "./sequence";

/**
 * Takes a content through all gates to the screen of its kind. False once the learner has been told why it stays
 * shut. Its screens need the services "Course", "Quiz" and "Resource".
 */
export function openContent(place: ResourceParams): boolean {
  client.showProgressBar("Loading...");
  const schedule = CONTROLLER.getService("Course").getBatchScheduleOfCourse(place.groupid, place.courseid);
  const opens =
    isVideoViewable(place) &&
    checkScheduleOfChaptersInCourse(schedule, place.chapterid, true) &&
    openByType(place);
  client.closeProgressBar();
  return opens;
}

function openByType(place: ResourceParams): boolean {
  const { resourceid: nid, courseid, catid } = place;
  const content = readRecord(OBJECT_VIDEO, nid, Resource);
  if (!content) return refuse(NO_RESOURCE_ERROR);
  const { type, filetype } = content;
  if (type === "Video") return mayOpen(nid, courseid, OBJECT_VIDEO, catid, { playing: place }) && show(place);
  if (type === RESOURCE_TYPE_QUIZ) {
    const isAllowed =
      USER_PRODUCT_TYPE === "offline" || (requireInternet() && mayOpen(nid, courseid, OBJECT_QUIZ, catid));
    return isAllowed && show({ ...place, type });
  }
  if (type === RESOURCE_TYPE_TEST_COLLECTION) return requireInternet() && renderTestCollection(place);

  if (USER_PRODUCT_TYPE === "online" && !requireInternet()) return false;
  if (type === RESOURCE_TYPE_ASSESSMENT)
    return mayOpen(content.url ?? "", courseid, OBJECT_QUIZ) && show(place);
  if (isPackage(type)) return mayOpen(nid, courseid, OBJECT_VIDEO) && show(place);
  if (type === "Document" && filetype === "pdf") return isFileAtHand(content, courseid) && show(place);
  return isFileAtHand(content, courseid, true) && openBookLike(content, place);
}

function openBookLike(content: Resource, place: ResourceParams): boolean {
  const { courseid, chapterid, catid } = place;
  if (content.filetype === "pdf") {
    CONTROLLER.loadView("BookItem", { ...content, courseid, chapterid });
    return true;
  }
  if (!mayOpen(content.nid, courseid, OBJECT_BOOK, catid, { isContent: true })) return false;
  return Object.keys(CONTROLLER.getVariable("activeresourcepath") ?? {}).length
    ? show(place)
    : refuse(ERROR_MESSAGE);
}

export function isFileAtHand(content: Resource, courseid: string, offersDownload = false): boolean {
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
