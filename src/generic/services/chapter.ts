import { platform } from "../../native";
import { MobileChapterService } from "../../services/catalogue/chapter";
import { OBJECT_USER_ID } from "../../session/session";

export class GenericChapterService extends MobileChapterService {
  getCompletedVideosOfChapterCount(groupid: string, chapterid: string): number {
    return platform.getVideoViewHistoryCompletedCountByType(
      OBJECT_USER_ID,
      groupid,
      chapterid,
      "chapter",
      "",
    );
  }
}
