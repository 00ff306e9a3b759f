import { CONTROLLER } from "../../core/controller";
import { platform, stringify } from "../../native";
import { guard } from "../../native/guard";
import type { Item } from "../../services/content/contentfiles";
import { downloadRequest } from "../../services/content/downloadrequest";

/** A lecture's quizzes come with it, quietly, so that its breaks work without network. */
export const downloadAllQuizBreaks = guard("downloadAllQuizBreaks", async (item: Item) => {
  // Most lectures have no breaks, and the page would stand still until the portal says so.
  if (!("breaks" in item) || !Object.keys(item.breaks ?? {}).length) return;
  const breaks = CONTROLLER.getService("Resource").getBreaksDataForResource(item.nid);
  const quizBreaks = breaks === "error" ? [] : Object.values(breaks).filter(({ type }) => type === "quiz");
  if (!quizBreaks.length) return;
  await CONTROLLER.loadServices("Quiz");
  for (const { breakContentId = "" } of quizBreaks) {
    const quiz = CONTROLLER.getService("Quiz").getQuiz(breakContentId);
    if (typeof quiz === "object") platform.downloadFile(stringify(downloadRequest(quiz)));
  }
});
