/**
 * What screens leave for each other; `undefined` clears a value. Ids are the portal's. Here stands only what all areas
 * share: each adds its own names in a `variables.ts` beside its code.
 */
export interface Variables {
  // Where the student is. Setting the group also keeps it as a preference.
  activegroupid: string;
  activecatid: string;
  /** The subject's taxonomy id. */
  activetid: string;
  activecourseid: string;
  activechapterid: string;
  /** True while the student is in the audio lessons. */
  audioPrep: boolean;
}

export type Flag = "true" | "false";
