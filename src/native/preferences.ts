/** The native part writes these for the pages, which take back what they have followed. */
type FromNative =
  /** "true" while the app is in the background. */
  | "isAppMinimized"
  /** The link that has opened the app. */
  | "shareddata"
  /** "true" while the property "pendingNotificationData" waits. */
  | "notifiation_tray"
  /** "true" for a student whose session the portal's own sign-on has opened. */
  | "samlLogin"
  /** The id of the last student, if the native part keeps it. */
  | "userid";

/** The native part builds the media notification from these: three titles, and two flags, "true" or "false". */
type Media = "media_title" | "previous_media" | "next_media" | "ismediaplaying" | "is_media_paused";

/** What the pages leave for each other, across their reloads. */
type FromPages =
  | "activeResolution"
  | "activegroupid"
  | "bookmark_changed_group"
  | "bootstrappedDbGroups"
  | "buynowsuccess"
  | "chosenDbGroup"
  | "coachmarkviewed"
  | "dailog_description"
  | "dailog_title"
  | "emailid"
  | "first_time_register"
  | "force_update_app"
  | "helpsliderviewed"
  | "isEmailAttributeSet"
  | "ismobileverified"
  | "keptquizzes"
  | "lang"
  | "leftforsignon"
  | "loginsource"
  | "message_cycle"
  | "notifiation_changed_group"
  | "notifiation_id"
  | "notification"
  | "openpayments"
  | "paymet_amount"
  | "paymet_txnid"
  | "paymet_uid"
  | "pendingNotification"
  | "question_break_clicked"
  | "required_mob_verification"
  | "saml_access_denied"
  | "save_roll_no_for_sku"
  | "senttimestamp"
  | "session_count"
  | "socialLogin"
  | "ssoLogin"
  | "syncstatus"
  | "time"
  | "update_app_dailog"
  | "update_dialog"
  | "upgradeuser"
  | "useremail"
  | "userGroups"
  | "zohocall"
  | `quiz_language_${string}`
  | `${string}_${"questions" | "quizData" | "quizUserResults"}${"" | "_time"}`;

export type PreferenceName = FromNative | Media | FromPages;

export type PropertyName =
  /** From the native part: the notice that was tapped in the tray, as JSON text. */
  | "pendingNotificationData"
  /** From the native part: the file name of the database in use. */
  | "database"
  /** From the native part: the group to begin with, before the preference of that name. */
  | "chosenDbGroup"
  /** For the native part: the groups of each database, as JSON text by its file name. */
  | "group-db"
  | "registration"
  | "showCoachMark"
  | "sso_username"
  | "todays_test_object"
  | "userRegistration"
  | `${string}${"CoachMark" | "Seen"}`;

/** Two stores of texts; an unset key reads as "". Both outlive the app's restarts. */
export interface Preferences {
  getPreference(key: PreferenceName): string;
  setPreference(key: PreferenceName, value: string): void;
  deletePreference(key: PreferenceName): void;

  getProperty(key: PropertyName): string;
  setProperty(key: PropertyName, value: string): void;
}
