export const ASK_AN_EXPERT = "Ask an Expert";
export const EXPERT = "Expert";
export const ASKANEXPERT_TITLE = `Ask an ${EXPERT}`;
export const EXPERT_TITLE = "EXPERT";
export const EXPERT_ANSWER = "Expert's Answer";
export const POST_QUESTION = "ASK A QUESTION";
export const QUESTION_TITLE = "QUESTION";
export const EXPERTANSWER_TITLE = "EXPERT'S ANSWER";
export const POSTREPLY_TITLE = "POST A REPLY";

/** Where the photos lie that students take for their posts, below the document root. Each bears its student's name. */
export const PHOTOS = "/sites/default/files/askexpertimages/";

/** Questions on a page, as the portal is asked and as the screen counts. */
export const QUESTIONS_LIMIT = "6";
export const FORUM_QUESTION_LIMIT = 6;
