import { getVideoDurationFromSeconds } from "../../../core/time/dates";
import type { Resource, Topic } from "../../../services/catalogue/records";
import type { Viewing } from "../../../services/catalogue/viewings";

/** A topic as the chapter screen lists it. */
export interface TopicItem extends Topic {
  /** The number of its chapter; missing where the group doesn't list that. */
  courseoffset: number | undefined;
  content: ContentItem[];
}

export interface ContentItem extends Resource {
  /** "12:05". */
  length: string;
  seen: boolean;
}

/** The lecture on the card above the list, and the topic that it belongs to. */
export interface LastSeen {
  resource: ContentItem;
  chapterid: string;
  chapterTitle: string;
  /** The second at which the student left it. */
  position: number;
}

/** The topics with what they hold. `viewings` are the student's in this chapter. */
export function getResourcesWithChapter(
  topics: readonly Topic[],
  courseoffset: TopicItem["courseoffset"],
  contentOf: (chapterid: string) => Resource[],
  viewings: readonly Viewing[],
): TopicItem[] {
  const seen = new Set(viewings.map(({ chapterid, resourceid }) => `${chapterid}/${resourceid}`));
  return topics.map(({ nid, title }) => ({
    nid,
    title,
    courseoffset,
    content: contentOf(nid).map((resource) => ({
      ...resource,
      length: lengthOf(resource),
      seen: seen.has(`${nid}/${resource.nid}`),
    })),
  }));
}

/** The lecture that the student watched last; without one, the first of the chapter's first topic. */
export function lastSeen(topics: readonly TopicItem[], viewings: readonly Viewing[]): LastSeen | undefined {
  for (const { chapterid, resourceid, lastseentime = 0 } of [...viewings].reverse()) {
    const topic = topics.find(({ nid }) => nid === chapterid);
    const resource = topic?.content.find(({ nid, type }) => nid === resourceid && type === "Video");
    if (topic && resource) return cardOf(topic, resource, Number(lastseentime));
  }
  const [first] = topics;
  return first?.content[0] && cardOf(first, first.content[0], 0);
}

function cardOf({ nid, title }: TopicItem, resource: ContentItem, position: number): LastSeen {
  return { resource, chapterid: nid, chapterTitle: title, position };
}

function lengthOf({ duration }: Resource): string {
  return duration?.includes(":") ? duration : getVideoDurationFromSeconds(duration);
}
