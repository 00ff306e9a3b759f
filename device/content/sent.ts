/** A quiz as the portal writes it: figures and flags are texts, and what it doesn't use is left out. */
export interface SentQuiz {
  nid: string;
  title: string;
  type: string;
  changed: string;
  subject: string[];
  /** Not the portal's: the sample questions that it asks. */
  paper?: "kinds" | "sections";
  [field: string]: unknown;
}
