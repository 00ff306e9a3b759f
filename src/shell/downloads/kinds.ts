import { ERROR_MESSAGE, INTERNET_ERROR } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { readRecord } from "../../core/objectstore";
import { Catalogue } from "../../services/catalogue/records";
import type { Item } from "../../services/content/contentfiles";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { passesGate } from "../access/mayopen";
import { checkSdCardCompatibility } from "../access/memorycard";
import { requireInternet } from "../frame/online";
import { downloadAllQuizBreaks } from "./quizbreaks";
import type { DownloadRules, Target } from "./taps";

type StoredKind = "content" | "quiz" | "book" | "supportdocs";

/** A "quiz" belongs to a chapter, a "test" to a collection. */
export type DownloadKind = StoredKind | "test";

const subject = () => CONTROLLER.getVariable("activecatid") ?? "";
const stored = (type: StoredKind) => (nid: string) => readRecord<Item>(type, nid, Catalogue[type]);

export const KINDS: Record<DownloadKind, DownloadRules> = {
  content: {
    read: stored("content"),
    mayTap: (target, state) =>
      checkSdCardCompatibility(target.courseid, subject(), target.nid, "content") &&
      (state !== "download" || mayHave(target, "content", subject(), true)),
    mayManage: (target) => mayHave(target, "content", subject()),
    namesSubject: true,
    afterStart: downloadAllQuizBreaks,
  },
  quiz: {
    read: stored("quiz"),
    mayTap: (target) => mayHave(target, "quiz", "", true),
    namesSubject: true,
    isPackage: true,
  },
  book: {
    read: stored("book"),
    mayTap: (target) => mayHave(target, "book", "", true),
    mayManage: (target) => mayHave(target, "book"),
    namesSubject: true,
  },
  supportdocs: {
    read: stored("supportdocs"),
    mayTap: (target) =>
      USER_PRODUCT_TYPE === "offline" ||
      (requireInternet() && mayHave(target, "supportdocs", subject(), true)),
    mayManage: (target) => mayHave(target, "supportdocs", subject()),
  },
  test: {
    read: freshTest,
    // The access check reads the record, and a test that was only listed isn't on the device yet.
    mayTap: (target, state) =>
      state !== "download" ||
      USER_PRODUCT_TYPE === "offline" ||
      (Boolean(freshTest(target.nid)) && mayHave(target, "quiz")),
    isPackage: true,
    pauses: false,
    // Without network the start of the test asks for the kept list.
    afterStart: () => CONTROLLER.getService("Quiz").getSkusForRollNoCapture(() => {}),
  },
};

function mayHave({ nid, courseid }: Target, type: StoredKind, catid = "", isDownload = false): boolean {
  return passesGate(nid, courseid, type, catid, { isDownload });
}

/** The package has to be that of the portal's latest version. Needs the "Quiz" service. */
function freshTest(nid: string): Item | undefined {
  const test = CONTROLLER.getService("Quiz").getQuiz(nid, true);
  if (typeof test === "object") return test;
  corvane_dialog_show(test === INTERNET_ERROR ? test : ERROR_MESSAGE);
  return undefined;
}
