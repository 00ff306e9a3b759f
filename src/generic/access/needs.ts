/** The services that the gates to a content ask, for the tables of screens. */
export const GATES = ["Chapter", "ContentUtils", "Course", "Quiz", "Resource", "User"] as const;
