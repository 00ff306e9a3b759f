import type { AttemptsReply } from "../../services/quiz/attempt";

declare module "../../core/variables" {
  interface Variables {
    activeQuizLanguage: string;
    /** The portal's attempts, where the screen that opens a test has just asked for them. */
    currentQuizAttempt: { attempts: AttemptsReply } | "";

    // Where a quiz was opened from.
    tab_view: "" | "quiz";
    preView: string;
    quiz_start_planner: Flag;
    quizPlannerView: Flag;
    quiz_title: string;
    contextView: string;
    content_type: string;
    listallquizzes: Flag;
    myactivity: Flag;
    activeresourceid: string;
    resourcevvhmode: 0 | 1;
  }
}
