import type { ViewHistoryEntry } from "../native";
import type { Landing } from "../shell/frame/visits";
import type { CollectionParams, Flag, ResourceParams } from "./variables";

type Timer = ReturnType<typeof setInterval> | undefined;

/** What lives as long as the page and is neither the signed-in user's nor a hand-over between two screens. */
export const state = {
  /** The landing screens in the order of the visits; the back key follows it. */
  HISTORY: [] as Landing[],
  /** Where a list was left; the screen that restores it empties it. */
  SCROLL_POSITION: "" as number | "",

  /** The tours that are done, and whether those of earlier runs are among them. */
  COACH_MARK_LIST: [] as string[],
  COACH_MARK_LIST_ADDED: "false" as Flag,
  /** Optional updates offered since the page was loaded. */
  UPDATE_DIALOG_MESSAGE_COUNT: 0,

  // Start and sign-in.
  ASYNC_LOGIN_REQUIRED: "" as Flag,
  NETWORK_BOOTSTRAP: false,
  /** What the error page showed last: the screens opened from there lead back to it. */
  ERROR_TYPE: "",
  DATABASE_DOWNLOADED: false,
  CLASSROOM_USER: "false" as Flag,

  // Registration and one-time passwords.
  REGISTER_USER_INFO: {} as { username?: string; mobNum?: string; email?: string },
  EMAIL_VERIFIED: true,
  USER_EMAIL_ID: "",
  USER_MOBILE_NO: "",
  USER_OTP: "",
  /** Seconds until a new code may be asked for. */
  OTP_TIMER: null as number | null,
  OTP_TIMER_ID: undefined as Timer,

  // The resource on display and its player.
  OBJECT_VIDEO_DETAILS: "" as ViewHistoryEntry | "",
  /** The parameters of the bookmark opened last. */
  params_data: "" as ResourceParams | "",
  /** "true" while a break covers the video. */
  BREAK_MODE: "" as Flag,
  SOCIAL_SHARE_MESSAGES: undefined as { video_share?: string } | false | undefined,

  // Quizzes and tests.
  QUIZ_TIMER: undefined as Timer,
  /** The portal's attempts by quiz; emptied when they have to be asked for anew. */
  GET_QUIZ_ATTEMPTS: {} as Record<string, unknown>,
  TEST_COLL_ID: "" as CollectionParams | "",
  /** "manual" once a question has been shown that only a person can mark. */
  EVALUATION_MODE: "" as "" | "manual",
  /** Stays true once a quiz has run inside another screen. */
  QUIZ_EMBED: false,

  // Pictures for the forum and the roll-number dialog: from the camera, from the gallery, and what for.
  IMAGEPATH: "",
  GALLERYPATH: "",
  TYPE: "" as "" | "post_question" | "post_comment",
  RENDER_FORUM_HEADERFILE: "true" as Flag,

  /** The last answer of the service for sales leads. */
  LEAD_LOG: "",
};
