import { saveRecord } from "../../core/objectstore";
import { makeAsyncTaskCall } from "../../core/portal";
import { id, list, record } from "../../core/shape";
import { platform } from "../../native";
import { BootstrapService } from "../../services/account/bootstrap";
import { OBJECT_USER_ID } from "../../session/session";
import { OBJECT_QUIZ } from "../config/constants";

const Quizzes = list(record({ nid: id }));

/** A learner can begin without this list, so a failure is only noted. */
export class GenericBootstrapService extends BootstrapService {
  async downloadAllQuiz(wantsToRetry: () => Promise<boolean>): Promise<void> {
    const request = () =>
      makeAsyncTaskCall("get", `/api/getall${OBJECT_QUIZ}`, { uid: OBJECT_USER_ID }, "", Quizzes);
    const reply = await this.whenReady(request, wantsToRetry);
    if (!reply?.data) return platform.logMessage("The quizzes did not come.");
    for (const quiz of reply.data) saveRecord(OBJECT_QUIZ, quiz.nid, quiz);
  }
}
