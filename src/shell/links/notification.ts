import { optional, record, type Shaped, text } from "../../core/shape";

export type Notification = Shaped<typeof Notification>;
export const Notification = record({
  c_type: text,
  /** Group ids, joined by commas; it belongs to all groups when there are none. */
  group: optional(text),
  /** News has no target. The shape of the data depends on the type. */
  action_type: optional(text),
  action_data: optional((data) => data),
});
