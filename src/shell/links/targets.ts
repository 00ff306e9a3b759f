import { id, optional, record, type Shape, type Shaped, text } from "../../core/shape";

/** A lecture or a book. `course` is its chapter, `category` the topic and `catid` the subject. */
const Item = record({
  course: text,
  video: id,
  category: text,
  catid: optional(id),
  groupid: optional(id),
  resourceData: optional((data) => data),
});

/** A chapter or, without `courseid`, a subject. */
const Place = record({ courseid: optional(text), tid: text, cat_id: text, download: optional(text) });

/** An address whose query names the place. */
const Address = id;

const shapes = {
  video: Item,
  ebook: Item,
  quiz: record({ courseid: text, quiz: id }),
  course: Place,
  category: Place,
  quiz_list: Address,
  forum: Address,
  test_collection: Address,
};

/** What a notification can open, by its `action_type`. */
export type TargetType = keyof typeof shapes;

/** The `action_data` of one. */
export type Data<T extends TargetType> = Shaped<(typeof shapes)[T]>;

export const TARGETS: { [T in TargetType]: Shape<Data<T>> } = shapes;
