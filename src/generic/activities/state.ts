export const activityState = {
  /** The filter that was chosen last. */
  ACTIVE_STATUS: "",
};
