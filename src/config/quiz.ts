export const PRACTICE = "practice";
export const CERTIFICATE = "certificate";

/** The states of an answer. */
export const IS_SKIPPED = { answered: 0, review_answered: 1, skipped: 2, review_skipped: 3 } as const;

/** The state of an answer that doesn't count in the results: its question is excluded, or its section has enough. */
export const NOT_EVALUATED = 4;

/** The states in the attempt's log; 4 is a question without a result. */
export const PORTAL_IS_SKIPPED_STATES = {
  0: "Answered",
  1: "Marked for Review with Answer",
  2: "Skipped",
  3: "Marked for Review without Answer",
  4: "Not Attempted",
} as const;

/** How long a quiz, its questions and its attempts count as fresh, in milliseconds. */
export const QUIZ_API_CACHE_TIME = 15_000;
export const ENGLISH_LANGID = "843";
/** The tag of a test that asks for the student's consent. */
export const QUIZ_CONSENT_TAG = "requireuserconsent";
export const TESTSERIES_QUIZZES_LIMIT = 6;

// Seconds in a game: for a question without a limit of its own, and between two questions.
export const DEFAULT_QUESTION_TIME = 30;
export const COOLDOWN_TIME = 10;

export const QUIZZES_TITLE = "Quizzes";
export const TESTSERIES_TITLE = "Kivro";
export const TEST_SCHEDULE_TITLE = "Test Schedule";
export const TITIE_TEST_SUMMARY = "Test Summary";

/** The menu of the analyses of a test. */
export const TEST_SUMMARY = {
  summary_data: [
    { id: "score_card", title: "Score card", icon: "../images/score_card.png" },
    { id: "comparison_chart", title: "Comparison chart", icon: "../images/comparison_chart.png" },
    { id: "test_s_accuracy", title: "Accuracy", icon: "../images/accuracy.png" },
    { id: "test_time_management", title: "Time management", icon: "../images/time_management.png" },
    { id: "test_question_list", title: "Question list", icon: "../images/question_list.png" },
    { id: "topicwise_report", title: "Topic Wise Report", icon: "../images/topic_wise.png" },
    { id: "levelwise_report", title: "Level Wise Report", icon: "../images/difficult_wise.png" },
  ],
} as const;
