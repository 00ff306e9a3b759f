import { showProgress } from "../../../core/life/progress";
import { readRecord } from "../../../core/objectstore";
import { guard } from "../../../native/guard";
import { Catalogue, type Resource } from "../../../services/catalogue/records";
import type { Item } from "../../../services/content/contentfiles";
import { USER_PRODUCT_TYPE } from "../../../session/session";
import {
  type DownloadRules,
  onDownloadTap,
  redownloadOrDeleteDownloadedContent,
} from "../../../shell/downloads/taps";
import { requireInternet } from "../../../shell/frame/online";
import type { ResourceParams } from "../../../shell/links/resourceparams";
import { downloadButton, showDownloadState } from "../../../widgets/controls/downloadbutton";
import { isResourcePlayable } from "../../access/gate";
import type { ItemType } from "../../access/gaterule";
import { readQuiz } from "../../access/quizstart";
import { isDue } from "../../access/schedule";
import { ASSESSMENT_TYPES, OBJECT_BOOK, OBJECT_QUIZ, OBJECT_VIDEO } from "../../config/constants";
import { CONTROLLER } from "../../controller";
import { fileItemOf } from "../../services/contentutils";
import { hasFile } from "../../services/course";

export type ChapterPlace = Pick<ResourceParams, "catid" | "groupid" | "courseid">;

const tap = guard("onDownloadTap", onDownloadTap);
const isAssessment = ({ type }: Resource) => ASSESSMENT_TYPES.includes(type);

/** The button of an assessment stands for its quiz. */
const fileId = (content: Resource) => (isAssessment(content) ? (content.url ?? "") : content.nid);

/** The quiz of an assessment, under the title that the learner knows. */
function quizOf(assessment: Resource): Item | undefined {
  const quiz = readQuiz(fileId(assessment));
  return quiz && { ...quiz, title: assessment.title, contentid: assessment.nid };
}

export function contentDownload(content: Resource, place: ChapterPlace, chapterid: string) {
  const { courseid } = place;
  const rules: DownloadRules = {
    read: () => (isAssessment(content) ? quizOf(content) : content),
    mayTap: () => isDue({ ...place, chapterid }) && mayDownload(content.nid, OBJECT_VIDEO, place),
    namesSubject: true,
    isPackage: isAssessment(content),
  };
  const nid = fileId(content);
  return downloadButton(nid, (state) => tap(rules, { nid, courseid }, state));
}

/** Draws the buttons of those contents that have a file. */
export function showContentDownloads(contents: Resource[]): void {
  const files = contents.filter(hasFile).flatMap((content) => {
    const file = fileItemOf(content);
    // A quiz that the device doesn't know yet is fetched by the tap.
    if (!file) showDownloadState(fileId(content), { state: "download" });
    return file ?? [];
  });
  CONTROLLER.getService("ContentUtils").checkDownloadStatus(files);
}

const quizRules = (place: ChapterPlace): DownloadRules => ({
  read: readQuiz,
  mayTap: ({ nid }) => !!readQuiz(nid) && mayDownload(nid, OBJECT_QUIZ, place),
  namesSubject: true,
  isPackage: true,
});

export const quizDownload = (nid: string, place: ChapterPlace) =>
  downloadButton(nid, (state) => tap(quizRules(place), { nid, courseid: place.courseid }, state));

export function bindReDownloadQuizClick(nid: string, place: ChapterPlace): void {
  redownloadOrDeleteDownloadedContent(quizRules(place), { nid, courseid: place.courseid });
}

/** Whoever has memory cards may fetch all that the inserted one lacks. */
function mayDownload(nid: string, type: ItemType, { catid, courseid }: ChapterPlace): boolean {
  if (!requireInternet()) return false;
  if (USER_PRODUCT_TYPE === "offline") return true;
  using _loading = showProgress();
  const answer = isResourcePlayable(nid, courseid, type, catid, { isDownload: true });
  return answer !== false;
}

/** The download button in the lists of e-books and of supporting documents. */
export function itemDownload(type: "book" | "supportdocs", nid: string, place: ChapterPlace) {
  const rules: DownloadRules = {
    read: () => readRecord<Item>(type, nid, Catalogue[type]),
    mayTap: () => mayDownload(nid, type, place),
    namesSubject: type === OBJECT_BOOK,
  };
  return downloadButton(nid, (state) => tap(rules, { nid, courseid: place.courseid }, state));
}
