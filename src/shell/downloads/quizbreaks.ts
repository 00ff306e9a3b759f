import { CONTROLLER } from "../../core/controller";
import { platform, stringify } from "../../native";
import { guard } from "../../native/guard";
import type { Item } from "../../services/content/contentfiles";
import { downloadRequest } from "../../services/content/downloadrequest";

/** A lecture's quizzes come with it, quietly, so that its breaks work without network. */
export const downloadAllQuizBreaks = guard("downloadAllQuizBreaks", async ({ nid }: Item) => {
  const breaks = CONTROLLER.getService("Resource").getBreaksDataForResource(nid);
  const quizBreaks = breaks === "error" ? [] : Object.values(breaks).filter(({ type }) => type === "quiz");
  if (!quizBreaks.length) return;
  await CONTROLLER.loadServices("Quiz");
  for (const { breakContentId = "" } of quizBreaks) {
    const quiz = CONTROLLER.getService("Quiz").getQuiz(breakContentId);
    if (typeof quiz === "object") platform.downloadFile(stringify(downloadRequest(quiz)));
  }
});
