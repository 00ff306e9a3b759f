import type { AttemptsReply } from "../../services/quiz/attempt";

declare module "../../core/variables" {
  interface Variables {
    shareddata: string;

    // Nothing sets these at present.
    /** "true" has the portal send the day's quiz, whatever quiz it is asked for. */
    quizoftheday: Flag;
    /** The portal's attempts at the quiz, which saves asking for them again. */
    currentQuizAttempt: { attempts: AttemptsReply };
    /** The address behind a scanned code, which plays in the place of the next lecture. */
    QRcontent: string;
  }
}
