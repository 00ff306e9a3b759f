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

/** The tab that a chapter opens on. What needs the portal never opens unasked. */
export function startingTab(tabs: readonly TabId[], wanted?: string): TabId | undefined {
  const first = tabs.find((tab) => ["videos", "ebooks", "quiz_tab", "test_tab"].includes(tab));
  return tabs.find((tab) => tab === (wanted === "tests" ? "quiz_tab" : wanted)) ?? first;
}
