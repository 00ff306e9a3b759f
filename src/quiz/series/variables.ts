import type { TestCounts, TestState } from "../../services/quiz/collection";
import type { CollectionParams } from "../../shell/access/teststate";

declare module "../../core/variables" {
  interface Variables {
    /** Handed from the collections to the one that opens, which empties it. */
    testCollection_quizcount: TestCounts | "";
    /** The tab of the open collection. */
    quizType: TestState | "";
    planner_question_paper: Flag;
    /** The collection whose schedule is on show. */
    previousViewParams: CollectionParams | "";
    /** The marks of the whole test, for the analyses of its parts. */
    ts_max_score: number | undefined;
  }
}
