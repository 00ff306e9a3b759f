/** A subject that is ticked on the filter, and the group under which it stands there. */
export interface Tick {
  tid: string;
  groupid: string;
}

export const olderForumState = {
  /** The ticks outlast a visit to a thread, and end when the learner leaves the forum. */
  ticks: [] as Tick[],
  /** What was chosen for the last question is offered for the next. */
  source: { source: "", other_source: "" },
};
