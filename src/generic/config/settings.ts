import { defaults, deployed } from "../../config/settings";
import type { OptionalItem } from "../base/rightmenu";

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
  CHECK_CATEGORY_COUNT: false,
  CHECK_SUBSCRIBED_COURSES: false,
  CHECK_CONTENT_BELONGS_TO_USERGROUPS: false,
  ALLOW_CATEGORY_DOWNLOAD: true,
  MAINTAIN_CATEGORY_IMG_PRESET: false,
  NEW_ALLSUBJECTS_PAGE: false,

  // Search.
  GROUP_SUBSCRIPTION: false,
  GROUP_SPECIFIC_DATA: false,
  HIDE_SELECTION_SEARCH: false,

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
