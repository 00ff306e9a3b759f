/** Whether all files of a subject, or of a chapter, have been asked for in this run. */
export const counterState = { subject: false, chapter: false };
