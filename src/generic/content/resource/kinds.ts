import { requireInternet } from "../../../shell/frame/online";
import { isResourcePlayable } from "../../access/gate";
import { isFileAtHand } from "../../access/opencontent";
import { OBJECT_QUIZ } from "../../config/constants";
import { showDocumentofTypeNotPdf, showEbook, showInlineHtmlContent } from "./documents";
import { openInBrowser, showAssignment, showHTML, showSCORMResource } from "./frames";
import type { Kind } from "./kindrule";
import { showAssessment, showFlash, showTestCollection } from "./quizzes";
import type { Content, ContentParams, Scene } from "./scene";
import { storeType } from "./stage";
import { playPath, showLink, showResource } from "./video";

/** False once the learner has been told why not. */
type Check = (params: ContentParams, content: Content) => boolean;

interface Handling {
  show(scene: Scene): unknown;
  /** How the device is held for it; as it is, where none is named. */
  orientation?: "portrait" | "landscape";
  /** What must hold before next and previous lead to it. */
  checks: Check[];
  /** It has a way of its own to complete a task. */
  keepsTask?: true;
}

const isPlayable: Check = (params) => {
  const { resourceid, courseid, catid } = params;
  return isResourcePlayable(resourceid, courseid, storeType(params), catid, { playing: params }) !== false;
};

const hasPath: Check = (params, content) => playPath(params, content) !== undefined;

const hasQuiz: Check = ({ courseid }, { url = "" }) =>
  isResourcePlayable(url, courseid, OBJECT_QUIZ) !== false;

const hasFile: Check = ({ courseid }, content) => isFileAtHand(content, courseid);

const checkInternet: Check = () => requireInternet();

export const KINDS: Record<Kind, Handling> = {
  video: { show: showResource, checks: [isPlayable, hasPath] },
  link: { show: showLink, orientation: "landscape", checks: [isPlayable, hasPath] },
  scorm: { show: showSCORMResource, orientation: "landscape", checks: [isPlayable] },
  html: { show: showHTML, orientation: "landscape", checks: [isPlayable, checkInternet] },
  tab: { show: openInBrowser, checks: [isPlayable, checkInternet] },
  inline: { show: showInlineHtmlContent, orientation: "portrait", checks: [isPlayable] },
  file: { show: showDocumentofTypeNotPdf, orientation: "portrait", checks: [isPlayable] },
  ebook: { show: showEbook, checks: [hasFile] },
  flash: { show: showFlash, orientation: "portrait", checks: [isPlayable, checkInternet] },
  assignment: { show: showAssignment, checks: [isPlayable], keepsTask: true },
  assessment: { show: showAssessment, orientation: "portrait", checks: [hasQuiz], keepsTask: true },
  collection: { show: showTestCollection, orientation: "portrait", checks: [isPlayable], keepsTask: true },
};
