import { html } from "lit-html";
import { TEST_SCHEDULE_TITLE } from "../../../config/quiz";
import { CONTROLLER } from "../../../core/controller";
import { drawTemplate } from "../../../core/markup/templates";
import type { CollectionParams } from "../../../core/origin";
import { platform } from "../../../native";
import { requireInternet } from "../../../shell/frame/online";

export const isWebPage = (text: string) => /^https?:\/\//i.test(text);

/** The address of a schedule that the web view can't show. The file server reads a plus sign as a blank. */
export function pdfAddress(syllabus: string): string | undefined {
  if (!isWebPage(syllabus) || !/pdf/i.test(syllabus)) return undefined;
  return (syllabus.includes(" ") ? encodeURI(syllabus) : syllabus).replaceAll("+", "%2B");
}

/** Adds the button to the header, if the collection has a schedule. */
export function offerSchedule(collection: CollectionParams): void {
  const header = document.getElementById("header");
  if (!header || !collection.syllabus) return;
  const button = html`
    <button type="button" class="button quiet schedule_button" @click=${() => openSchedule(collection)}>
      ${TEST_SCHEDULE_TITLE}
    </button>`;
  drawTemplate(button, header, false);
}

function openSchedule(collection: CollectionParams): void {
  if (!requireInternet()) return;
  const pdf = pdfAddress(collection.syllabus);
  if (pdf) return platform.openBrowser(pdf);
  CONTROLLER.loadView("Syllabus", collection.syllabus, collection);
}
