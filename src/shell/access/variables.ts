/**
 * Adds two typed names to the shared Variables; the empty export makes this a module, without
 * which the declaration could not merge.
 */
export {};

declare module "../../core/variables" {
  interface Variables {
    audioprep_next: boolean;
    showpopup_for_unsubscribed_video: Flag;
  }
}
