import { OBJECT_BOOK, OBJECT_CATEGORY, OBJECT_QUIZ, OBJECT_VIDEO } from "../../config/constants";
import {
  FILE_DOWNLOAD_IN_PROGRESS,
  FILE_NOT_AVAILABLE_AND_DOWNLOAD,
  FILE_NOT_AVALABLE_FOR_DOWNLOAD,
  QUIZ_END_DATE_ERROR_MESSAGE,
  QUIZ_ERROR_MESSAGE,
  RESOURCE_ERROR,
  USER_SUBSCRIPTION_DOWNLOAD_ERROR,
  USER_SUBSCRIPTION_ERROR_MESSAGE,
} from "../../config/messages";
import { PRACTICE } from "../../config/quiz";
import { settings } from "../../config/settings";
import { getSyncedServerTime } from "../../core/clock";
import { CONTROLLER } from "../../core/controller";
import { refuse } from "../../core/dialogs";
import { readRecord } from "../../core/objectstore";
import { openCollection, type Place } from "../../core/origin";
import { type FileStatus, platform } from "../../native";
import { guard } from "../../native/guard";
import type { Quiz } from "../../services/catalogue/quiz";
import { Catalogue, Subject } from "../../services/catalogue/records";
import { fileOf, type Item, isOnDevice } from "../../services/content/contentfiles";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { onAccessDenied } from "../entry/denied";
import { requireInternet } from "../frame/online";
import { type AccessKind, decideAccess } from "./accessrule";
import { showDownloadDialog } from "./downloaddialogs";
import { checkSdCardCompatibility } from "./memorycard";
import { packageRefusal, windowRefusal } from "./quizrule";
import { showUserSubscriptionError } from "./subscription";

type ItemType = "content" | "supportdocs" | "book" | "quiz";

interface AccessOptions {
  /** A lecture is about to play: one that the student hasn't bought may show a preview. */
  isPlaying?: boolean;
  /** The item is to be downloaded, not opened. */
  isDownload?: boolean;
  /** The parameters of the screen that would open. */
  params?: { resourceData?: Item; mode?: string };
  /** Where the item lies that a notification would open. Unless given, it is on the list on display. */
  elsewhere?: Place;
}

/**
 * Whether an item may open now. After a refusal the student has been told why. Without an answer (the item is
 * unknown, or its file is its screen's affair) the caller decides; a quiz always gets one. `courseid` is the chapter
 * or the test collection.
 */
export function isResourcePlayable(
  nid: string,
  courseid: string,
  type: ItemType,
  catid = "",
  options: AccessOptions = {},
): boolean | undefined {
  const isNextLesson = CONTROLLER.getVariable("audioprep_next");
  CONTROLLER.setVariable("audioprep_next", false);
  CONTROLLER.setVariable("activeresourcepath", {});
  CONTROLLER.setVariable("showpopup_for_unsubscribed_video", undefined);
  const answer = ask(nid, courseid, type, catid, options);
  if (answer === undefined && type === OBJECT_QUIZ) return refuse(QUIZ_ERROR_MESSAGE);
  // Lessons that follow each other by themselves end where the network does.
  if (answer === false && isNextLesson && !platform.getNetworkState()) CONTROLLER.onBack();
  return answer;
}

const ask = guard(
  "isResourcePlayable",
  (nid: string, courseid: string, type: ItemType, catid: string, options: AccessOptions) => {
    const { resourceData, mode } = options.params ?? {};
    const item = resourceData ?? readRecord<Item>(type, nid, Catalogue[type]);
    const subject = catid ? readRecord(OBJECT_CATEGORY, catid, Subject) : undefined;
    if (!item || (mode === "bookmark" && !subject)) return undefined;

    const kind = kindOf(item, type, options.elsewhere);
    if (kind === "lecture" && !checkSdCardCompatibility(courseid, catid, nid, type)) return false;
    const access = decideAccess(kind, {
      product: USER_PRODUCT_TYPE,
      isOnline: platform.getNetworkState(),
      file: fileStateOf(item, courseid),
      isDownload: options.isDownload,
    });
    if (access === "portal") return checkResourceStatus(item, courseid, subject?.tid, options);
    if (access === "wait") return refuse(FILE_DOWNLOAD_IN_PROGRESS);
    if (access === "download") {
      showDownloadDialog(FILE_NOT_AVAILABLE_AND_DOWNLOAD, item, courseid, options.elsewhere);
      return false;
    }
    return access && true;
  },
);

function kindOf(item: Item, type: ItemType, elsewhere?: Place): AccessKind {
  if (type === OBJECT_QUIZ) {
    const collection = seriesOf(elsewhere);
    if (!collection) return "quiz";
    return collection.available_offline === "1" ? "offline test" : "test";
  }
  if (type === OBJECT_VIDEO || item.type === "Video") return "lecture";
  return type === OBJECT_BOOK ? "book" : "document";
}

function fileStateOf(item: Item, courseid: string): FileStatus {
  const { kind, version } = fileOf(item);
  return CONTROLLER.getService("ContentUtils").isFileAvailable(item.nid, version, courseid, kind);
}

/** Whether the portal lets the student have an item; its addresses are then in `activeresourcepath`. */
export function checkResourceStatus(
  item: Item,
  courseid: string,
  tid?: string,
  { isPlaying, isDownload, elsewhere }: AccessOptions = {},
): boolean {
  if (!requireInternet()) return false;
  const { nid, type = "" } = item;
  const isQuiz = fileOf(item).kind === "quiz";
  switch (CONTROLLER.getService("ContentUtils").getResourceStatus(nid, type, courseid, isDownload, tid)) {
    case 200:
      return true;
    case 401:
      if (isPlaying && hasAddress()) {
        CONTROLLER.setVariable("showpopup_for_unsubscribed_video", "true");
        return true;
      }
      if (isQuiz && isOfSeries(elsewhere)) return refuse(USER_SUBSCRIPTION_ERROR_MESSAGE);
      showUserSubscriptionError(isDownload ? USER_SUBSCRIPTION_DOWNLOAD_ERROR() : undefined);
      return false;
    case 403:
      onAccessDenied();
      return false;
    case 404:
      if (isDownload) return refuse(FILE_NOT_AVALABLE_FOR_DOWNLOAD);
      // A link has no file on the portal.
      return isQuiz ? refuse(RESOURCE_ERROR) : true;
    default: {
      // Without an answer, a chapter's test on the device opens as it does without network.
      const mayOpen = isQuiz && !isDownload && !isOfSeries(elsewhere);
      return (mayOpen && isOnDevice(fileStateOf(item, courseid))) || refuse(RESOURCE_ERROR);
    }
  }
}

/** After its end a test opens once more for who has begun it in time: what they have answered is handed in then. */
export function unlessUnfinished(refusal: string | undefined, { nid, type }: Quiz): string | undefined {
  const isOver = refusal === QUIZ_END_DATE_ERROR_MESSAGE && type !== PRACTICE;
  return isOver && CONTROLLER.getService("Quiz").hasUnfinishedAnswers(nid) ? undefined : refusal;
}

/** Whether a test may be taken now. The "Quiz" service must be loaded. */
export function isQuizViewable(quiz: Quiz): boolean {
  const { nid, changed } = quiz;
  const now = getSyncedServerTime() / 1000;
  const file = CONTROLLER.getService("ContentUtils").isFileAvailable(nid, changed, "", "quiz");
  // The attempts count only outside the dates: to ask for them may hold up the page.
  const closed = windowRefusal(quiz, now) && windowRefusal(quiz, now, countAttempts(quiz));
  const refusal =
    unlessUnfinished(closed, quiz) ?? packageRefusal(USER_PRODUCT_TYPE, platform.getNetworkState(), file);
  return refusal === undefined || refuse(refusal);
}

function countAttempts({ nid, takes }: Quiz): number {
  if (!settings.CHECK_QUIZ_ATTEMPTS || !takes) return 0;
  const service = CONTROLLER.getService("Quiz");
  const counted = service.getQuizAttempts(nid);
  return typeof counted === "object"
    ? counted.attempts.total_attempts
    : service.getQuizAttemptsinOffline(nid);
}

/** The portal may hand out a preview of what the student hasn't bought. */
function hasAddress(): boolean {
  return Object.keys(CONTROLLER.getVariable("activeresourcepath") ?? {}).length > 0;
}

/** The collection whose tests are on display. */
const seriesOf = (elsewhere?: Place) => (elsewhere ? undefined : openCollection(CONTROLLER.origin));

/** Whether the test was tapped on its collection's list or in the planner. */
const isOfSeries = (elsewhere?: Place) =>
  seriesOf(elsewhere) !== undefined || (!elsewhere && CONTROLLER.activeViewName === "PlannerDialog");
