import { OBJECT_CHAPTER, OBJECT_SUPPORT_DOCS, OBJECT_VIDEO } from "../../config/constants";
import { childrenOf } from "../../core/objectstore";
import { listBelow } from "./catalogue";
import { type ListOf, Resource } from "./records";

/** What a topic holds. */
export class MobileChapterService {
  /** Read anew each time. */
  getResourcesForChapter(chapterid: string, groupid?: string): ListOf<"content"> {
    return { content: childrenOf(OBJECT_CHAPTER, chapterid, OBJECT_VIDEO, Resource, groupid) };
  }

  getSupportDocsForChapter(chapterid: string): ListOf<"supportdocs"> {
    return listBelow(OBJECT_CHAPTER, chapterid, OBJECT_SUPPORT_DOCS);
  }
}
