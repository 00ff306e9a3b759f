// A place in the sample course that student@example.com has bought.

export const GROUP = "233758";
export const SUBJECT = "2726";
export const CHAPTER = "3121";
export const TOPIC = "41211";
export const LECTURE = "511211";
export const QUIZ = "81121";
