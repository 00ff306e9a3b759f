/** The lists of a chapter. The supporting documents have no tab. */
export type ChapterList = "videos" | "ebooks" | "tests" | "documents";
export type Tab = Exclude<ChapterList, "documents">;

export interface ChapterCase {
  contents: number;
  ebooks: number;
  quizzes: number;
  /** The Learn More subject, of which only the documents are shown. */
  isLearnMore?: boolean;
  /** The title of the student's product, if there is one. */
  product?: string;
  /** What the student comes for: back from a test or a book, or by a notification. */
  wanted?: "ebooks" | "tests";
}

/** The tabs of a chapter, and the list that it opens with. Without tabs there is no tab bar. */
export function arrangeTabs(chapter: ChapterCase): { tabs: Tab[]; opens: ChapterList } {
  const { contents, ebooks, quizzes, product } = chapter;
  const opens = firstList(chapter);
  const isBare = !ebooks && product !== undefined && (!quizzes || product.includes("Classic"));
  if (isBare) return { tabs: [], opens };
  const tabs: Tab[] = [];
  if (contents || (!ebooks && !quizzes)) tabs.push("videos");
  if (ebooks) tabs.push("ebooks");
  if (quizzes) tabs.push("tests");
  return { tabs, opens };
}

function firstList({ contents, ebooks, quizzes, isLearnMore, wanted }: ChapterCase): ChapterList {
  if (wanted) return wanted;
  if (contents) return isLearnMore ? "documents" : "videos";
  if (ebooks) return "ebooks";
  return quizzes ? "tests" : "documents";
}
