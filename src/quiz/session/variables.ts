import type { AttemptsReply } from "../../services/quiz/attempt";

declare module "../../core/variables" {
  interface Variables {
    activeQuizLanguage: string;
    /** The portal's attempts, where the screen that opens a test has just asked for them. */
    currentQuizAttempt: { attempts: AttemptsReply } | "";

    activeresourceid: string;
    resourcevvhmode: 0 | 1;
  }
}
