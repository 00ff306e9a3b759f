export const taskState = {
  /** "true" while the learner is in a task's content or quiz: the chapter then opens on its tasks again. */
  TASK_MODE: "" as "" | "true",
};
