import { OBJECT_CHAPTER, OBJECT_COURSE } from "../../config/constants";
import type { Resource, Topic } from "../../services/catalogue/records";

/** A lecture, and the topic that it is listed under. */
interface Listed extends Resource {
  chapterid: string;
}

/** The lectures of a topic, between those of the topics beside it: next and previous lead across. */
export function playlist(
  topics: readonly Topic[],
  chapterid: string,
  contentOf: (chapterid: string) => Resource[],
): Listed[] {
  const place = topics.findIndex(({ nid }) => nid === chapterid);
  const near = place < 0 ? [] : topics.slice(Math.max(0, place - 1), place + 2);
  return near.flatMap(({ nid }) =>
    contentOf(nid)
      .filter(({ type }) => type === "Video")
      .map((lecture) => ({ ...lecture, chapterid: nid })),
  );
}

/** What a student reads who wants to go beyond the last lecture, or before the first. */
export function endMessage(step: 1 | -1, isAudio: boolean, isNotification: boolean): string {
  const end = step > 0 ? "last" : "first";
  return `This is the ${end} ${isAudio ? "audio" : "video"} of the ${isNotification ? OBJECT_COURSE : OBJECT_CHAPTER}`;
}
