import type { TestCounts } from "../../services/quiz/collection";

declare module "../../core/variables" {
  interface Variables {
    /** Handed from the collections to the one that opens, which empties it. */
    testCollection_quizcount: TestCounts;
    /** The marks of the whole test, for the analyses of its parts. */
    ts_max_score: number | undefined;
  }
}
