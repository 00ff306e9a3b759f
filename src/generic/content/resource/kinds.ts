import type { Kind } from "../../access/kindrule";
import { showDocumentofTypeNotPdf, showEbook, showInlineHtmlContent } from "./documents";
import { openInBrowser, showAssignment, showHTML, showSCORMResource } from "./frames";
import { showAssessment, showFlash, showTestCollection } from "./quizzes";
import type { Scene } from "./scene";
import { showLink, showResource } from "./video";

interface Handling {
  show(scene: Scene): unknown;
  /** How the device is held for it; as it is, where none is named. */
  orientation?: "portrait" | "landscape";
  /** It has a way of its own to complete a task. */
  keepsTask?: true;
}

export const KINDS: Record<Kind, Handling> = {
  video: { show: showResource },
  link: { show: showLink, orientation: "landscape" },
  scorm: { show: showSCORMResource, orientation: "landscape" },
  html: { show: showHTML, orientation: "landscape" },
  tab: { show: openInBrowser, keepsTask: true },
  inline: { show: showInlineHtmlContent, orientation: "portrait" },
  file: { show: showDocumentofTypeNotPdf, orientation: "portrait" },
  ebook: { show: showEbook },
  flash: { show: showFlash, orientation: "portrait" },
  assignment: { show: showAssignment, keepsTask: true },
  assessment: { show: showAssessment, orientation: "portrait", keepsTask: true },
  collection: { show: showTestCollection, orientation: "portrait", keepsTask: true },
};
