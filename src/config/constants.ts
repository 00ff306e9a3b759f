// The generic build has a twin in place of this file: src/generic/config/constants.ts.

import { getAndroidVersion } from "../native";

// Types of records. In names and parameters the code calls a subject a category, a chapter a course and a
// topic a chapter.
export const OBJECT_GROUP = "group";
export const OBJECT_GROUPS = "groups";
export const OBJECT_CATEGORY = "subject";
export const OBJECT_CATEGORIES = "subjects";
export const OBJECT_COURSE = "chapter";
export const OBJECT_CHAPTER = "topic";
export const OBJECT_VIDEO = "content";
export const OBJECT_BOOK = "book";
export const OBJECT_SUPPORT_DOCS = "supportdocs";
export const OBJECT_QUIZ = "quiz";
export const OBJECT_QUESTION = "question";
export const OBJECT_TEST_COLLECTION = "test_collection";
export const OBJECT_VIDEO_INDEX = "videoindex";

// The same levels in texts.
export const CLIENT_OBJECT_CATEGORY = "subject";
export const CLIENT_OBJECT_COURSE = "chapter";
export const OBJECT_CATEGORY_TITLE = "Subject";
export const OBJECT_COURSE_TITLE = "Chapter";

// Kinds of resources.
export const RESOURCE_TYPE_LINK = "Flash";
export const RESOURCE_TYPE_ASSIGNMENT = "quiz";
export const RESOURCE_TYPE_HTML = "";
export const ISAVAILABLE_HTML_TYPE = "html";

// Forms in which the portal hands out files.
export const API_VERSION = 3.3;
export const OBJECT_PRESET = "mobile";
export const RESOURCE_PRESET = "video_thumbnail_medium";
export const POSTER_IMAGE_NAME = "medium";
export const DOCUMENT_FORMAT = "original";
export const STREAM_TYPE = "m3u8";
/** The rendition of a downloaded video. */
export const RESOURCE_FORMAT = 480;
export const RESOURCE_ONLINE_FORMAT = getAndroidVersion() <= 4.4 ? "240" : "240,480,720";
export const UNSUBSCRIBED_VIDEO_FORMAT = "240";
export const PLAYER_DEFAULT_RESOLUTION = "480";

/** The share of the allowed watch hours from which a student is warned. */
export const VIDEO_WATCH_CUTOFF = 0.9;
/** Accounts created later, in Unix seconds, get the guided tours. */
export const COACH_MARK_USER_TIMESTAMP = 1573122767;

export const MONTHS = ["Jan", "Feb", "Mar", "Apr", "May", "Jun", "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"];

// Titles of screens.
export const NOTES_TITLE = "Notes";
export const ABOUT_US_TITLE = "About Us";
export const CONTACT_US = "Contact Us";
export const MY_PROFILE_TITLE = "My Profile";
export const FEEDBACK_TITLE = "Feedback";
export const BOOKMARKS_TITLE = "Bookmarked Contents";
export const PLANNER_TITLE = "Planner";
export const STUDY_LIVE = "Study Live";
export const GENERAL_NOTIFICATIONS_TITLE = "News & Updates";
export const GENERAL_NOTIFICATIONS_TYPE = "News";

/** Shown on the home page while the portal's banners can't be had. */
export const BANNER_URLS_OFFLINE = [
  { banner: "../images/banner1.png" },
  { banner: "../images/banner2.png" },
  { banner: "../images/banner3.png" },
];

/** The colour behind the first letter of a student's name. */
export const PROFILE_BG_COLOR_MAP: Record<string, string> = {
  A: "#ff0000",
  B: "#ff6600",
  C: "#ff9900",
  D: "#ffcc00",
  E: "#ffff00",
  F: "#ccff00",
  G: "#99ff00",
  H: "#66ff00",
  I: "#00ff66",
  J: "#00ff99",
  K: "#00ffcc",
  L: "#00ffff",
  M: "#00ccff",
  N: "#0099ff",
  O: "#0066ff",
  P: "#0033ff",
  Q: "#0000ff",
  R: "#66b032",
  S: "#6600ff",
  T: "#9900ff",
  U: "#cc00ff",
  V: "#ff00ff",
  W: "#ff00cc",
  X: "#ff0099",
  Y: "#ff0066",
  Z: "#6600ff",
};
