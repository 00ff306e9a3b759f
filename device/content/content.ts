import type { ObjectStore } from "../store";

/** Fills the store with all that the groups hold. */
export function fillStore(_store: ObjectStore, _groups: string[]) {}
