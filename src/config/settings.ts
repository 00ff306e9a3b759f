// The generic build has a twin in place of this file: src/generic/config/settings.ts.

import { deploymentSettings } from "../native";

/**
 * What a deployment may change, by giving a key in `config/settings.js`. An address or id that differs between
 * the staging and the production portal is one setting, since each portal has a deployment of its own.
 */
export const defaults = {
  // The institute's store and sign-on site, and the account that may ask it for signed addresses.
  SSO_DOMAIN: "https://shop.example.com",
  SSO_AUTHORIZATION_USERNAME: "",
  SSO_AUTHORIZATION_PASSWORD: "",
  SSO_URL_PARAMETERS: "&mobile=dHJ1ZQ==&App=mavrin",
  get SSO_URL(): string {
    return `${settings.SSO_DOMAIN}/user/login?cognito_dest=`;
  },
  get SSO_SIGNUP_URL(): string {
    return `${settings.SSO_DOMAIN}/user/register?cognito_dest=`;
  },
  get SSO_AUTHORIZATION_URL(): string {
    return `${settings.SSO_DOMAIN}/api/encryptparameter`;
  },
  get SSO_BUY_NOW_DEFAULT_URL(): string {
    return `${settings.SSO_DOMAIN}/search?field_product_stream=All&field_product_course_type[18]=18`;
  },

  /** Who is paid by cheque, draft or transfer. The address is that of the head office. */
  PAYEE: {
    name: "Example Institute",
    city: "Example City",
    address: ["Example Building", "1 Example Street", "Example City 000000"],
    bank: "Example Bank",
    accountTitle: "Example Institute",
    accountNumber: "000000000000",
    branchCode: "EXMP0000000",
  },

  // The service for sales leads. `PLACEHOLDER_OTP` stands where a student has never been sent a code.
  SAVE_LEADS_API: "https://leads.example.com/DorvikAPI.svc/Corvane_API_1.0/MavrinAppSaveLeadNew",
  SAVE_LEADS_ACCESS_TOKEN: "",
  PLACEHOLDER_OTP: "0000",

  // Files on the static storage.
  APP_BANNER_URL: "https://static.example.com/app_banner/",
  APP_BANNER_JSON_URL: "https://static.example.com/banner/bannersjson.json",
  KIVRO_SOLUTION_JSON_URL: "https://static.example.com/solution/kivro_solution.json",
  BLOCK_USER_JSON_URL: "https://static.example.com/staging_block_useraccess/block_useraccess.json",
  VERSION_INFO_URL: "https://static.example.com/app_version/android/version_android.json",
  SOCIAL_SHARE_JSON_URL: "https://static.example.com/social_share/messages.json",
  /** Where the static server was before; older records still name these addresses. */
  OLD_STATIC_SERVER: ["https://static-old.example.com"],

  /** The external forum; the user id follows directly. */
  FORUM_SERVER_DOMAIN: "https://forum.example.com/#/student-app?yelv_id=",
  APP_DOWNLOAD_URL: "https://www.example.com/app",
  STUDY_LIVE_VIDEO_URL: "https://video.example.com/embed/study-live?showinfo=0&fs=1&rel=0",

  // Telephone numbers: "+", the country code and ten digits.
  TECH_SUPPORT_NUMBER: "+447700900101",
  DORVIK_SUPPORT_NO: "+447700900102",
  DORVIK_CONTACT_NO: "+447700900103",
  ON_REGISTER_CONTACT_NO: "+447700900104",
  CLASS_ROOM_SUPPORT: "+447700900105",
  MAVRIN_STUDENT_SUPPORT: "+447700900106",
  STUDY_LIVE_NUMBER: "+447700900107",

  // Mailboxes; the error reports may go to several, separated by commas.
  CONTACT_US_EMAIL: "support@example.com",
  LOGIN_OR_REGISTER_ONERROR_SENDMAILTO: "signin-errors@example.com",
  UNDEFINED_USERNAME_SENDMAILTO: "signin-errors@example.com",
  /** The domain of the accounts that the institute gives its own students. */
  STUDENT_MAIL_DOMAIN: "students.example.com",
  /** Stands for the student in analytics events until there is an account. */
  GUEST_USER_NAME: "guest",

  // Records of the portal.
  /** The group that goes first among a student's groups. */
  PRIOIRITY_GROUPS_NID: "3018442",
  /** The subject of the previous-year papers. */
  PYP_NID: "2892612",
  /** The page with the text of a test's consent. */
  CONSENT_SNIPPET_TITLE: "thms_miqhrif_9203390093",

  // The build.
  CLIENT_NAME: "Mavrin",
  PROJECT_TITLE: "Mavrin",
  PLATFORM_VERSION: 4,
  EXEC_MODE: "mobile",
  APP_ORIENTATION: "",
  /** "QRC" hands every question over to the external forum. */
  FORUM_MODE: "QRC",

  // Portal and account.
  AUTH_ENABLED: true,
  VIDEO_AUTH_ENABLED: true,
  DOWNLOAD_DATABASE: true,
  /** Drops long texts from the records that a sign-in stores. */
  LIMIT_BOOTSTRAP: true,
  /** Pictures come with the content: one that is missing isn't shown from the portal meanwhile. */
  BOOTSTRAP_IMAGES_SYNC: false,
  USE_PORTAL_SERVER_DOMAIN: true,
  /** The store is the institute's web shop, not the screens of the app. */
  SSO_ECOMMERCE: true,
  SHOW_COMPLETE_GROUP_TITLE: false,
  DASHBOARD_ENABLE: false,
  ENABLE_SMARTBOX: false,
  ZOPIM_CHAT_ENABLE: false,
  /** Tells the portal of each guided tour that a student skips or finishes. */
  REPORT_TOURS: false,

  // Content and player.
  /** The content of a memory-card product is spread over several cards. */
  CONTENT_IN_MULTIPLE_SDCARDS: true,
  DOCUMENT_TRANSCODE: true,
  /** The folder of a preview page of the portal's own, which is told who watches. */
  UNSUBSCRIBED_RES_PATH: "",
  /** Goes to the app with each download, as `sync`. */
  FILE_DOWNLOAD_ASYNC: false,
  ENABLE_LANG_SUPPORT: false,
  GET_VVH_BY_USER_GROUPS: false,
  VIDEO_DEFAULT_FULLSCREEN: true,
  /** A preview follows the size of the window. */
  ENABLE_VIDEO_STRETCH: true,
  DISABLE_PLAYER_CLICK: false,
  HIDE_BREAKS: false,
  VIDEO_INDEX_ENABLED: false,

  // Quizzes and tests.
  OFFLINE_TEST_SERIES: true,
  CHECK_QUIZ_ATTEMPTS: true,
  ALWAYS_SHOW_QUIZ_TITLE: true,
  ENABLE_QUIZ_CLEAR_RESPONSE: true,
  TRACK_USER_ACTIONS: true,
  GET_DATA_FROMFILESYSTEM: true,
  CHECK_ON_PASS_RATE: false,
  TASK_ENABLED: false,
  ALLOW_ONLINE_RESUME: false,
  SAVE_QUESTION_RESULT_OFFLINE: false,
  QUIZ_MODE_ONLINE: false,
  /** The build is nothing but one test in a browser. */
  QUIZ_MODULE: false,
  // Where it leads after its test, the site's root unless given, and the word on the button.
  SUCCESS_REDIRECT_PATH: "",
  FAILURE_REDIRECT_PATH: "",
  QUIZ_END_BUTTON_TEXT: "Logout",
  DESKTOP_BUILD: false,

  // Forum.
  RENDER_FORUM_HEADERFILE: true,
  GROUP_SELECTION_TAB: true,
  SHOW_SELECT_SOURCE_POPUP: true,
  REPLY_ENABLE_TO_ALL: false,
  UNIQUE_GROUPS: false,
  SUBSCRIBED_COURSE: false,
  PRODUCT_SUBSCRIPTION: false,
  TAKE_USER_GROUPS: false,
  SHOW_ASKANEXPERT_SUB_TITLE: false,
  SHOW_GROUP_DISPLAY_NAME: false,
  SHOW_ONLY_CONTENT_GROUPS: false,
  SHOW_UNSUBSCRIBED_CATEGORIES: false,
  SHOW_USERGROUP_CATEGORIES: false,
  MAIN_GROUPS: [] as { nid: string }[],
};

/** Read a key where it is used, never copy it: a deployment or a test may set another value. */
export const settings: Readonly<typeof defaults> = deployed(defaults);

/** The defaults of a configuration, with what the deployment gives in their place. */
export function deployed<T extends object>(values: T): Readonly<T> {
  return new Proxy(values, {
    get(own, key) {
      const usual: unknown = Reflect.get(own, key);
      const given = deploymentSettings()[String(key)];
      if (given === undefined) return usual;
      return typeof usual === "boolean" ? String(given) === "true" : given;
    },
  });
}
