/** The quiz of the open break. Its dialog repeats ids of the page, so this is looked for first. */
const breakArea = () =>
  document.querySelector<HTMLElement>('#quiz_breaks_outer_wrapper [id^="break_quiz_wrapper_"]');

export const isQuizBreak = () => breakArea() !== null;

/** Where questions, summaries and reports are drawn: in the dialog of a lecture's break, or on the page. */
export function quizArea(): HTMLElement {
  const area = breakArea() ?? document.getElementById("quiz_wrapper");
  if (!area) throw new Error("The page has no quiz area");
  return area;
}

/** After a long page the next one would begin out of sight. */
export function scrollToTop(area: Element): void {
  for (let box: Element | null = area; box; box = box.parentElement) box.scrollTop = 0;
}
