/*
 * Adapts the shared bootstrap screen by replacing the download of a group and adding a step before
 * the end.
 */
import { downloadSubjects, wantsToRetry } from "../../shell/groups/downloadsubjects";
import { BootstrapView } from "../../shell/start/bootstrap";
import { CONTROLLER } from "../controller";

/** Brings the list of quizzes too, and no test collections. */
export class GenericBootstrapView extends BootstrapView {
  protected override downloadGroup(groupid: string): Promise<boolean | undefined> {
    return downloadSubjects(groupid);
  }

  protected override async finish(): Promise<void> {
    // The quizzes come first, so the shared ending runs only once that download has settled.
    await CONTROLLER.getService("Bootstrap").downloadAllQuiz(wantsToRetry);
    await super.finish();
  }
}
