/** What the shell must know of the test at hand. */
export const testState = {
  QUIZ_TIMER: undefined as ReturnType<typeof setInterval> | undefined,
};
