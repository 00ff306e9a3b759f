/** A quiz as the portal writes it: figures and flags are texts, and what it doesn't use is left out. */
export interface SentQuiz {
  nid: string;
  title: string;
  type: string;
  changed: string;
  subject: string[];
  /** The sample questions that the quiz asks. The portal sends no such field. */
  paper?: "kinds" | "sections";
  [field: string]: unknown;
}
