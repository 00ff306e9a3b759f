export const subjectsState = {
  /** The learner has a single subject in all their groups, as the list that was drawn last tells. */
  hasOneSubject: false,
};
