import type { Data, TargetType } from "./targets";

/** What a notification names: the kind of its target, and the data that this kind asks for. */
export type Target = { [T in TargetType]: { action_type: T; action_data: Data<T> } }[TargetType];
