export const TAB_LABELS = {
  videos: "Contents",
  ebooks: "eBooks",
  quiz_tab: "Quizzes",
  test_tab: "Documents",
  task_tab: "Tasks",
  assignment_tab: "Assignments",
  forum: "Forum",
};

export type TabId = keyof typeof TAB_LABELS;

export interface Arrival {
  /** The key of the screen that the learner comes from. */
  from: string;
  /** The tab on which the chapter was left. */
  leftOn: string;
  isFromQuizList: boolean;
  isFromTasks: boolean;
}

/** The tab that a chapter opens on. What needs the portal never opens unasked. */
export function startingTab(tabs: readonly TabId[], arrival: Arrival): TabId | undefined {
  const wanted = wantedTab(arrival);
  const first = tabs.find((tab) => ["videos", "ebooks", "quiz_tab", "test_tab"].includes(tab));
  return tabs.find((tab) => tab === wanted) ?? first;
}

function wantedTab({ from, leftOn, isFromQuizList, isFromTasks }: Arrival): string | undefined {
  if (isFromTasks) return "task_tab";
  if (isFromQuizList) return "quiz_tab";
  if (from !== "BookItem") return undefined;
  // The viewer also shows the documents of other tabs.
  return leftOn === "videos" || leftOn === "test_tab" ? leftOn : "ebooks";
}
