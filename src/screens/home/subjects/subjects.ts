import { DEFAULT_SUB_COLOR, DEFAULT_SUB_IMG, SUBJECT_COLORS_MAP } from "../../../config/subjects";
import { CONTROLLER } from "../../../core/controller";
import { sortByRank } from "../../../core/lists";
import { capitalizeFirstLetter } from "../../../core/text";
import { isAudioSubject } from "../../../services/catalogue/audiosubject";
import type { Subject } from "../../../services/catalogue/records";

/** A subject as its card shows it. */
export interface SubjectInfo extends Subject {
  subjecttitle: string;
  background: string;
  /** A picture's name without its ending. */
  picture: string;
  display_type: "Audio" | "Video";
  videocount: number;
  ebookcount: number;
  quizcount: number;
}

/** Colours, titles and how much lies in each subject for the group, in the order of the cards. */
export function getSubjectInfo(subjects: Subject[], groupid: string): SubjectInfo[] {
  const category = CONTROLLER.getService("Category");
  return sortByRank([...subjects]).map((subject) => {
    const colour = SUBJECT_COLORS_MAP[subject.nid];
    return {
      ...subject,
      subjecttitle: capitalizeFirstLetter(subject.title),
      background: colour ?? DEFAULT_SUB_COLOR,
      picture: (colour && subject.title) || DEFAULT_SUB_IMG,
      display_type: isAudioSubject(subject) ? "Audio" : "Video",
      videocount: category.getVideosCount(subject.nid, "", groupid),
      ebookcount: category.getEbookCount(subject.nid, "", groupid),
      quizcount: category.getQuizzesCount(subject.nid, "", groupid),
    };
  });
}
