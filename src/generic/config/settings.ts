import { defaults, deployed } from "../../config/settings";
import type { HubData, HubHeaderData, OptionalItem } from "./entries";

export * from "../../config/settings";

/** Read a key where it is used, never copy it: a deployment or a test may set another value. */
export const settings = deployed({
  ...defaults,

  // What the app has on and a generic build hasn't.
  SSO_ECOMMERCE: false,
  FORUM_MODE: "",
  OFFLINE_TEST_SERIES: false,
  SHOW_SELECT_SOURCE_POPUP: false,

  // The frame.
  FIRST_SCREEN: "AllSubjects" as "AllSubjects" | "HomePage",
  HOME_PAGE_ENABLED: false,
  /** Further entries of the right-hand menu, on every screen. */
  MENU_ITEMS: [] as OptionalItem[],
  REPORT_ISSUE_ENABLED: false,
  SHOW_GROUP_LOGO: false,
  /** An address, or a path of the portal. */
  BUY_NOW_URL: "/buynow/course?app=true",
  WEBINAR_URL: "/webinar?app=true",

  // The hub. Without data of its own it shows the usual tiles and menu.
  HOMEPAGEDATA: {} as Partial<HubData>,
  HOMEPAGEHEADERDATA: undefined as Partial<HubHeaderData> | undefined,
  HOME_MENU_CLICK_COLOR: "#085790",
  TOP_CONTENT_NETWORK_CHECK: false,
  SHOW_GROUP_TAB_IN_HOMEPAGE: false,
  ENABLE_BUYNOW_TAB: false,
  SHOW_MOBILE_VERIFICATION: false,
  VERIFY_MOBILE_NUM_ON_OTP: false,
  SHOW_HOMEPAGE_YOUTUBE_VIDEO: false,
  HOMEPAGE_YOUTUBE_URL: "",
  SHOW_HOMEPAGE_VIDEO: false,
  HOMEPAGE_VIDEO_NID: "",
  HOMEPAGE_VIDEO_POSTER_IMAGE: "",
  DISPLAY_CATEGORY_SPECIFIC_COURSES: true,
  /** Four, in lower case, for a build that tells its learners apart by their groups' titles. */
  GROUP_KEYWORDS: [] as string[],

  // The screens behind the tiles.
  TITLE_BADGES: "My Badges",
  CERTIFICATES_TITLE: "Certificates",
  USER_CERTIFICATE_URL: "/certification",
  /** Whole addresses, in place of the portal's own pages. That of the help must have a query. */
  PROFILE_PATH: "",
  HP_HELP_URL: "",
  MY_ACTIVITIES_TITLE: "My Activities",
  MYACTIVITIES_END_DATE_MESSAGE: "This activity ended on",
  GET_ACTIVE_GROUPS_OF_GROUP: false,

  // Progress.
  DASHBOARD_TITLE: "Dashboard",
  CONTENTS_TITLE: "Videos",
  CATEGORIES_FROM_USER_GROUPS: false,
  SHOW_UNIQUE_GROUP_DATA: false,
  SCORECARD_TITLE: "Score Card",
  SCORECARD_MYSCORE_TITLE: "My Score",
  DYNAMETER_UNIT: "Points",
  ATTENDANCE_ENABLE: false,
  ATTENDANCE_NID: "330009",
  ATTENDANCE_TITLE: "Attendance",

  // Signing in.
  SIGNIN_PLACEHOLDER: "",
  SIGNIN_LOGO_PRESENT: false,
  SIGNIN_BG_CLR: "",
  SIGNIN_OFFERS_REGISTER: true,
  SIGNIN_OFFERS_TERMS: false,
  ENABLE_FORGOT_PASSWORD: false,
  USE_USER_NAME: false,
  VERIFY_EMAIL: true,
  SAML_LOGIN: false,
  SAML_EMAIL_DOMAIN: "@sso.example.com",

  // Groups and subjects.
  /** The two codes by which a build of programmes names its groups. */
  PROGRAMME_CODES: ["", ""],
  /** The title of the group whose subjects are fetched when none is named. */
  CLIENT_GROUP: "",
  CHECK_CATEGORY_COUNT: false,
  CHECK_SUBSCRIBED_COURSES: false,
  CHECK_CONTENT_BELONGS_TO_USERGROUPS: false,
  ALLOW_CATEGORY_DOWNLOAD: true,
  MAINTAIN_CATEGORY_IMG_PRESET: false,
  NEW_ALLSUBJECTS_PAGE: false,

  // Subject and chapter.
  /** The content language that is set until the learner chooses one. */
  GLOBAL_LANG: "843",
  SHOW_VIDEO_AT_COURSE_PAGE: false,
  HIDE_LAST_SEEN_CONTENT: false,
  /** Another word for "topic". */
  CHAPTER_TITLE: "",
  /** A heading above each topic's contents. */
  CHAPTER_CONTENT_HEADER: "",
  BLOGS_ENABLE: false,
  /** The chapter whose title the list of all quizzes can tell. */
  QUIZZES_CHAPTER: { catid: "", courseid: "", groupid: "" },

  // The tabs of a chapter.
  SHOW_QUIZ: true,
  SHOW_QUIZ_TAB: true,
  SHOW_ASSIGNMENT_TAB: true,
  FORUM_ENABLE: true,
  TASK_ENABLED: true,
  ENABLE_TASK_AT_COURSE_LEVEL: true,

  // What counts as seen.
  CHECK_VIDEO_STATUS: false,
  GET_COMPLETED_VIDEOS: false,
  /** Leaves PDF documents out of the counts. */
  IGNORE_PARAMS_IN_SHOWING_PROGRESS: false,
  SHOW_ALL_USERCONTENT_GROUPS_COUNT: false,
  USERGROUP_SPECIFIC_VVH: false,
  // The player kit.
  YOUTUBE_DOMAIN: "https://www.youtube.com",
  /** The video that plays as an advert in a playlist. */
  YOUTUBE_AD_ID: "",

  // Search.
  GROUP_SUBSCRIPTION: false,
  GROUP_SPECIFIC_DATA: false,
  HIDE_SELECTION_SEARCH: false,

  // Contents.
  /** An address, or a path of the portal. */
  DOWNLOADS_URL: "/userdownload?dialog=true",
  CONTINUE_NEXT_VIDEO: true,
  /** The type word of caption files; without one, none are looked for. */
  CONTENT_SUBTITLE: "",
  /** Packages follow the device when it is turned. */
  HTML_RESIZE_ORIENTATION: false,
  /**
   * Lets downloaded HTML packages use storage and fetch their own files. They can then reach the app's page, so none is
   * taken from a device nearby.
   */
  TRUST_HTML_PACKAGES: false,

  // Forum and blogs.
  /** Within a chapter the list opens with the questions of the learner's batch. */
  ACTIVE_USER_GROUP_INFO: false,
  HIDE_FILTER: false,
  SHOW_FORUM_INSTRUCTIONS: true,
  HIDE_GROUPS_ASK_CREATE: false,
  /** The question form has its group tabs within a chapter too. */
  ASKAN_EXPERT_TAB_ENABLE: false,
  /** The question form begins with the open subject, also outside a chapter. */
  IGNORE_ACTIVE_COURSE_PQ: false,
  /** Questions are filed under a chapter alone. */
  USE_ONLY_COURSES: false,
  GET_ALL_STATUS_ACTIVE_GROUPS: false,
  /** Blogs are asked for by the learner's active groups. */
  MULTIPLE_GROUP_SUPPORT: false,

  // Access.
  /** "offline" looks for packages on the memory card, whatever the product. */
  CHECK_SDCARD_CONTENT: "",
  SHOW_UNSUBSCRIBED_RES_MESSAGE: false,
  HIDE_UNSUBSCRIBED_RESOURCE: false,
  DENY_HOMEPAGEDATA_ACCESS: false,
  SEQUENTIAL_LEARNING_ENABLED: false,
  RECOMMENDED_COURSES: false,
  VIDEOVIEW_HISTORY_VERSION: "1.0",
});
