// A place in the sample course that student@example.com has bought.

export const GROUP = "233758";
export const SUBJECT = "2726";
export const CHAPTER = "3121";
export const TOPIC = "41211";
export const LECTURE = "511211";
export const BOOK = "6121";
export const QUIZ = "81121";
export const TEST = "82121";
// This quiz has every kind of question.
export const QUIZ_OF_ALL_KINDS = "83121";
export const TEST_OF_ALL_KINDS = "85121";
/** Sections, two languages and negative marks. */
export const EXAM = "86121";
/** Its results come in a few days. */
export const HELD_BACK = "87121";
/** A test of a series that every student has taken. */
export const TEST_ATTEMPTED = "9180006";
