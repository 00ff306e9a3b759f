import { OBJECT_BOOK, OBJECT_COURSE } from "../../config/constants";
import { listBelow } from "./catalogue";
import type { ListOf } from "./records";

export class MobileBooksService {
  /** "" when the chapter has none. */
  getBooksForCourse(courseid: string): ListOf<"book"> | "" {
    const books = listBelow(OBJECT_COURSE, courseid, OBJECT_BOOK);
    return books.book.length ? books : "";
  }
}
