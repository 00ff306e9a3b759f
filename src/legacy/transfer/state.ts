export interface Counts {
  /** The completions that the transfer waits for. */
  TOTAL_FILES: number;
  /** Those that have come, and the good ones among them. */
  DOWNLOADED_FILES: number;
  FILES_TRANSFERRED: number;
}

export const transferState = {
  /** True on the page that runs the transfer without an app around it. */
  runsAlone: false,
  /** The peer that was joined last, by the name that it advertises. */
  CONNECTED_DEVICE: "",
  /** Those of the latest transfer. */
  counts: undefined as Counts | undefined,
};
