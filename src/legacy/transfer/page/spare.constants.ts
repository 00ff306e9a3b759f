/*
 * Declares record types, display words, file formats and settings on top of the re-exported
 * generic constants. A name declared here takes precedence over the same name from an "export *",
 * so a generic value is replaced by declaring it again. Nearly everything is a literal, but one
 * address is read from the platform while the module loads.
 */
import { platform } from "../../../native";

// The constants of a build that holds the transfer alone: here stands what differs from the generic one.
export * from "../../../config/addresses";
export { CERTIFICATE, PRACTICE } from "../../../config/quiz";
export * from "../../../generic/config/constants";

// Types of records.
export const OBJECT_CATEGORY = "category";
export const OBJECT_CATEGORY_TYPE = "category_properties";
export const OBJECT_CATEGORIES = "categories";
export const OBJECT_COURSE = "course";
export const OBJECT_NOTES_CONTENT_LIST = "notes_text_list";
/**
 * The spelling is part of the value: altering it changes the string that every importer gets.
 */
export const OBJECT_RESOURCE = "resouces";
export const ASKANEXPERT_QUESTIONS = "forumquestions";
export const ASKANEXPERT_COMMENT_DATA = "commentdata";
export const QUESTIONS_WITH_COMMENTS = "forumquestionswithcomments";
export const GROUPS_WITH_CATEGORIES = "groupswithcategories";
export const DOWNLOADS_OBJECT_ID = "12345678";

// Words in texts, and titles.
export const CLIENT_OBJECT_CATEGORY = "category";
export const CLIENT_OBJECT_COURSE = "course";
/**
 * Resources, videos and links share one word, so these texts can't be used to tell the kinds
 * apart.
 */
export const CLIENT_OBJECT_RESOURCE = "content";
export const CLIENT_OBJECT_VIDEO = "content";
export const CLIENT_OBJECT_LINKS = "content";
export const CLIENT_OBJECT_LINKS_FROM = "links";
export const CLIENT_OBJECT_VIDEO_FROM = "video";
export const CLIENT_OBJECT_FAQ = "faq";
export const ASKANEXPERT_QUESTION_LIST_TITLE = "Ask an Expert";
export const FILTER_SUBJECTS = "Filter Options";
export const POST_QUESTION = "Post a question";

// Forms in which the portal hands out files.
export const API_VERSION = 1;
export const RESOURCE_ONLINE_FORMAT = 240;
export const OBJECT_PRESET = "video_thumbnail_medium";
export const CHAPTER_IMAGE_PRESET = "chapter_image_small";

/**
 * start.ts passes the same word to setProductType as a literal of its own, so a change here
 * doesn't reach it.
 */
export const USER_PRODUCT_TYPE = "offline";
/**
 * Read once, at import. The bridge yields undefined while window.Platform is missing, so importing
 * this module before then throws.
 */
export const OBJECT_CLOUDFRONT_URL = platform.getCloudFrontUrl();
export const BOOTSTRAP_PAGE_URL = "../html/bootstrap.html";

/** Its settings, where they differ or the app has none. */
export const BUILD = {
  CLIENT_NAME: "learning",
  APP_MODE: "release",
  BOOTSTRAP_IMAGES_SYNC: false,
  CHAPTER_ORDER_REQUIRED: true,
  CLOSE_DIALOG_ON_TAP: true,
  DATABASE_DOWNLOADED: false,
  DELETE_DOC_THROUGH_SYNC: true,
  DOWNLOAD_CONTENT_THROUGH_SYNC: false,
  DOWNLOAD_IF_NOT_PRESENT_LOCAL: false,
  DOWNLOAD_IF_NOT_PRESENT_LOCAL_WHILE_PLAYING: false,
  EMAIL_VERIFIED: true,
  ENCRYPTION_ENABLED: false,
  FILE_DOWNLOAD_SYNC: true,
  NETWORK_BOOTSTRAP: false,
  PASSWORD_ENCRYPT: true,
  QUIZ_EMBED: false,
  TRANSCODE_PDF: true,
  USE_LOCAL: true,
  YOUTUBE_PLAYER: false,
};

/**
 * A parent holds the nid of another entry, as a string; 272986 has none and is the root. Children
 * may stand before their parent, so a tree can't be built in one pass that expects parents first.
 */
export const APP_USER_GROUPS = [
  { nid: "272982", title: "Corporate Training", description: "", parent: "272986" },
  { nid: "272985", title: "Demo Group3", description: "", parent: "272986" },
  { nid: "272986", title: "General Groups", description: "" },
  { nid: "275239", title: "Demo Group2", description: "", parent: "272986" },
  { nid: "278412", title: "Demo Group1", description: "", parent: "272986" },
];
