/*
 * Offers one set of choices for all files of a subject or chapter and carries out the chosen one
 * chapter by chapter. Both download choices mark the status on the platform first, then queue
 * resources and books, and refresh the counters last. Pausing and resuming just go through the
 * chapters.
 */
import { openChoices, refuse } from "../../core/dialogs";
import { platform } from "../../native";
import { guard } from "../../native/guard";
import { showLoading } from "../../shell/frame/cover";
import { requireInternet } from "../../shell/frame/online";
import { OBJECT_CATEGORY, UPDATE_STATUS } from "../config/constants";
import { CONTROLLER } from "../controller";
import { asInChapter } from "../groups/product";
import { getCoursesOfAllGroups } from "../groups/subjects";
import { cardRefusal } from "../services/contentutils";
import { type Scope, showDownloadProgress } from "./counters";

// For one file the dialogs are the app's. They take the record that `fileItemOf` gives for a row.
export { showDownloadDialog } from "../../shell/access/downloaddialogs";

/** Queues, pauses, resumes or renews every file of a subject, or of a chapter, which count for `catid`. */
export function downloadAllResourcesDialog(text: string, scope: Scope, nid: string, catid = nid): void {
  const groupid = CONTROLLER.getVariable("activegroupid") ?? "";
  const isSubject = scope === OBJECT_CATEGORY;
  // A function, because the service is asked for after forEachChapter has loaded it, not when the
  // dialog opens.
  const course = () => CONTROLLER.getService("Course");

  const forEachChapter = guard(
    "downloadAllResourcesDialog",
    async (doing: string, run: (courseid: string) => void) => {
      // The using declaration takes the loading cover away when this function ends, also when a
      // chapter throws.
      using _loading = await showLoading(`${doing}. This might take a few minutes. Please Wait...`);
      await CONTROLLER.loadServices("Course");
      const chapters = isSubject ? getCoursesOfAllGroups(catid, groupid) : [{ nid }];
      // run must do its work synchronously: asInChapter sets the product type back as soon as run
      // returns, so anything later would go by the open group.
      for (const chapter of chapters) asInChapter(chapter.nid, () => run(chapter.nid));
    },
  );

  const download = async (isAnew: boolean) => {
    if (isSubject) platform.addOrUpdateCategoryDownloadStatus(groupid, catid, UPDATE_STATUS);
    else platform.addOrUpdateCourseDownloadStatus(nid, UPDATE_STATUS);
    let refusal: string | undefined;
    await forEachChapter("Adding files for download", (courseid) => {
      if (isAnew) course().deleteAllDownloadsOfCourse(courseid);
      course().downloadAllResourcesOfCourse(courseid, catid);
      course().downloadAllBooksOfCourse(courseid, catid);
      // Keeps the first refusal: if the second of three chapters gives one, the third is still
      // queued but cardRefusal isn't asked again. The learner sees one message, after the loop.
      refusal ??= cardRefusal(courseid);
    });
    showDownloadProgress(scope);
    if (refusal) refuse(refusal);
  };

  openChoices(text, {
    "Download All": () => download(false),
    "Pause All": () =>
      forEachChapter("Pausing all downloads", (id) => course().pauseAllDownloadsOfCourse(id)),
    "Resume All": () =>
      forEachChapter("Resuming all downloads", (id) => course().resumeAllDownloadsOfCourse(id)),
    // Without network the files would go and nothing come.
    "Re-Download All": () => requireInternet() && download(true),
    Cancel: () => {},
  });
}
