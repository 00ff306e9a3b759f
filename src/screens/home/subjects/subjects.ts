import { CONTROLLER } from "../../../core/controller";
import { sortByRank } from "../../../core/lists";
import { capitalizeFirstLetter } from "../../../core/markup/text";
import { isAudioSubject } from "../../../services/catalogue/audiosubject";
import type { Subject } from "../../../services/catalogue/records";

/** A subject as its card shows it. */
export interface SubjectInfo extends Subject {
  subjecttitle: string;
  display_type: "Audio" | "Video";
  videocount: number;
  ebookcount: number;
  quizcount: number;
}

/** Titles and how much lies in each subject for the group, in the order of the cards. */
export function getSubjectInfo(subjects: Subject[], groupid: string): SubjectInfo[] {
  const category = CONTROLLER.getService("Category");
  return sortByRank([...subjects]).map((subject) => ({
    ...subject,
    subjecttitle: capitalizeFirstLetter(subject.title),
    display_type: isAudioSubject(subject) ? "Audio" : "Video",
    videocount: category.getVideosCount(subject.nid, "", groupid),
    ebookcount: category.getEbookCount(subject.nid, "", groupid),
    quizcount: category.getQuizzesCount(subject.nid, "", groupid),
  }));
}
