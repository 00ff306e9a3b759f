import { readRecord } from "../../core/objectstore";
import type { Place } from "../../core/origin";
import { fromJson, id, list, record, text } from "../../core/shape";
import { type FileStatus, platform } from "../../native";
import { Quiz } from "../../services/catalogue/quiz";
import { fileOf, type Item } from "../../services/content/contentfiles";
import { ContentUtilsService, FileAnswer } from "../../services/content/contentutils";
import { missingCard } from "../../services/content/toc";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { ASSESSMENT_TYPES, OBJECT_QUIZ, RESOURCE_FORMAT } from "../config/constants";
import { MISSING_CARD, OTHER_LANGUAGE } from "../config/messages";
import { settings } from "../config/settings";

const Picture = record({ thumbnail_filename: text });

export class GenericContentUtilsService extends ContentUtilsService {
  /** The state of a file that is neither lecture, document nor quiz; `type` is the device's word for it. */
  contentAvailable(nid: string, version: string, type: string, access = USER_PRODUCT_TYPE): FileStatus {
    const answer = platform.isContentAvailable(nid, version, RESOURCE_FORMAT, access, type);
    return fromJson(answer, FileAnswer) ?? { filestatus: "Not Available" };
  }

  /** Leaves out what the learner couldn't open. Among many files nobody has asked for that one. */
  override fileDownload(
    item: Item,
    courseid: string,
    catid?: string,
    isQuiet?: boolean,
    place?: Place,
  ): void {
    const file = fileItemOf(item);
    if (!file) return;
    const refusal = this.downloadRefusal(item, courseid);
    if (!refusal) super.fileDownload(file, courseid, catid, isQuiet, place);
    else if (!isQuiet) platform.showMessage(refusal);
  }

  override downloadRefusal(item: Item, courseid: string): string | undefined {
    if (!isInChosenLanguage(item)) return OTHER_LANGUAGE;
    // The packages of quizzes lie on no memory card.
    return fileOf(fileItemOf(item) ?? item).kind === "quiz" ? undefined : cardRefusal(courseid);
  }

  /** The picture of a subject or a chapter. */
  pictureOf(entry: { nid: string }, preset: string): string {
    return this.getPosterPath(entry.nid, Picture(entry)?.thumbnail_filename, preset);
  }
}

/**
 * The record whose file an item needs: for an assessment its quiz, or nothing while the device lacks that. A row
 * draws its download button under this record's id.
 */
export function fileItemOf(item: Item): Item | undefined {
  if (!ASSESSMENT_TYPES.includes(item.type ?? "") || !("url" in item)) return item;
  const quiz = readRecord(OBJECT_QUIZ, item.url ?? "", Quiz);
  return quiz && { ...quiz, contentid: item.nid };
}

/** Asks for the memory card without which the chapter's lectures don't open. */
export function cardRefusal(courseid: string): string | undefined {
  const card = missingCard(courseid);
  return card === false ? undefined : MISSING_CARD(card);
}

const Languages = record({ language: list(id) });

export const languagesOf = (item: object) => Languages(item)?.language ?? [];

/** What names no language is in all of them. Until the learner chooses one, the usual one holds. */
function isInChosenLanguage(content: object): boolean {
  const language = languagesOf(content);
  const chosen = platform.getPreference("lang") || settings.GLOBAL_LANG;
  return !settings.ENABLE_LANG_SUPPORT || !language.length || language.includes(chosen);
}
