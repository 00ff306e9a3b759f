import { OBJECT_BOOK, OBJECT_COURSE } from "../../config/constants";
import { listBelow } from "./catalogue";
import type { ListOf } from "./records";

export class MobileBooksService {
  /** Nothing when the chapter has none. */
  getBooksForCourse(courseid: string): ListOf<"book"> | undefined {
    const books = listBelow(OBJECT_COURSE, courseid, OBJECT_BOOK);
    return books.book.length ? books : undefined;
  }
}
