import { CONTROLLER } from "../../../core/controller";
import { sortByRank } from "../../../core/lists";
import { capitalizeFirstLetter } from "../../../core/markup/text";
import { isAudioSubject } from "../../../services/catalogue/audiosubject";
import type { Subject } from "../../../services/catalogue/records";

/** A subject as its card shows it. */
export interface SubjectInfo extends Subject {
  subjecttitle: string;
  display_type: "Audio" | "Video";
}

/** How much lies in a subject. */
export interface Counts {
  videocount: number;
  ebookcount: number;
  quizcount: number;
}

/** Subjects with their titles, in the order of the cards. */
export const getSubjectInfo = (subjects: Subject[]): SubjectInfo[] =>
  sortByRank([...subjects]).map((subject) => ({
    ...subject,
    subjecttitle: capitalizeFirstLetter(subject.title),
    display_type: isAudioSubject(subject) ? "Audio" : "Video",
  }));

export function countContents(nid: string, groupid: string): Counts {
  const category = CONTROLLER.getService("Category");
  return {
    videocount: category.getVideosCount(nid, "", groupid),
    ebookcount: category.getEbookCount(nid, "", groupid),
    quizcount: category.getQuizzesCount(nid, "", groupid),
  };
}
