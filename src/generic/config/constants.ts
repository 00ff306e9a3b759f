export * from "../../config/constants";

// Kinds of contents. Unlike in the app, no two share a word.
/** The `source` of a link. */
export const RESOURCE_TYPE_LINK = "Link";
/** A package. "html", in either case, is a page that stands in its record. */
export const RESOURCE_TYPE_HTML = "HTML5";
export const RESOURCE_TYPE_ASSIGNMENT = "Assignment";
/** A quiz made in Flash. */
export const RESOURCE_TYPE_QUIZ = "Flash";
// Portals have two words for each of these.
/** Stands for the quiz that its `url` names. */
export const ASSESSMENT_TYPES = ["quiz", "Assessment"];
export const TEST_COLLECTION_TYPES = ["test_collection", "Test Collection"];
export const OBJECT_SCORM = "scorm";

/** Words in the portal's paths. */
export const OBJECT_ASSIGNMENT = "assignment";
export const USER_BADGE = "badges";

export const OBJECT_BATCH_SCHEDULE = "batchschedule";
export const CLIENT_OBJECT_CHAPTER = "topic";
export const CHAPTER_IMAGE_PRESET = "chapter_image_small";

/** What the native side notes for a subject or chapter whose files are queued all at once. */
export const UPDATE_STATUS = "1";

// Titles of screens.
export const CATEGORY_PAGE_TITLE = "Subjects";
export const COURSE_PAGE_TITLE = "Chapters";
