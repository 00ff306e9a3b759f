import type { TestState } from "../../core/origin";
import { flag, id, list, optional, record, type Shape, type Shaped, text } from "../../core/shape";
import { amount } from "../catalogue/fields";
import { Quiz } from "../catalogue/quiz";

/** A test series. */
export type TestCollection = Shaped<typeof TestCollection>;
export const TestCollection = record({
  nid: id,
  title: text,
  /** "1" when the student has bought it. */
  subscription: text,
  /** The same, where one collection was asked for. */
  test_collection_subscription: optional(text),
  /** An address; "" for none. */
  syllabus: text,
  /** "1" when its tests are kept on the device. */
  available_offline: text,
  /** Who sees it unbought on the device: "0" all, "1" nobody, "2" those who have bought none. */
  visibility: text,
  quiz_count: amount,
  /** The title of the product that sells it. */
  product: text,
  body: text,
});

export type { TestState };

export type TestCounts = Record<TestState, number>;
export const TestCounts = record({ active: amount, upcoming: amount, attempted: amount, missed: amount });

/** A list, or its ids joined by commas. */
const ids: Shape<string[]> = (value) =>
  list(id)(typeof value === "string" && value ? value.split(",") : value);

function quizWith<T>(more: Shape<T>): Shape<Quiz & T> {
  return (value) => more(Quiz(value)) as (Quiz & T) | undefined;
}

/** A test as its collection lists it. */
export type TestRow = Shaped<typeof TestRow>;
export const TestRow = quizWith(
  record({
    /** Where it differs from its collection's. */
    subscription: optional(text),
    test_collection_nids: ids,
    test_collection_titles: (value) => list(text)(value)?.join(", ") ?? "",
    group_display_name: text,
  }),
);

/** A test as the calendar lists it. */
export type CalendarEvent = Shaped<typeof CalendarEvent>;
export const CalendarEvent = quizWith(
  record({
    /** "event-active", "event-future", "event-attempted" or "event-past". */
    className: text,
    /** Unix seconds; 0 for none. */
    due: amount,
    test_collection: text,
    /** The student has bought the collection. */
    subscription: flag,
  }),
);
