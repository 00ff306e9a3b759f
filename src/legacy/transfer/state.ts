export interface Counts {
  /** The completions that the transfer waits for. */
  TOTAL_FILES: number;
  /** How many files have come, and how many of them are good. */
  DOWNLOADED_FILES: number;
  FILES_TRANSFERRED: number;
}

export const transferState = {
  /** True on the page that runs the transfer without an app around it. */
  runsAlone: false,
  /** The peer that was joined last, by the name that it advertises. */
  CONNECTED_DEVICE: "",
  /** The counts of the latest transfer. */
  counts: undefined as Counts | undefined,
};
