/** What a tile of the hub can open. */
export type TileOperation =
  | "renderAllSubjects"
  | "renderTestCollection"
  | "renderWebinar"
  | "renderMyBadges"
  | "renderMyActivities"
  | "renderDownloadsView"
  | "renderCertificateView"
  | "renderHelp"
  | "renderSyncView"
  | "renderMyBlogs"
  | "renderEcourseView"
  | "renderAskanExpertView"
  | "renderNotificationView"
  | "renderFaqView"
  | "renderMyProgress"
  | "renderGlossaryView"
  | "renderMyprofileView"
  | "renderScoreCard"
  | "reportIssue";

/** A tile, or an entry of the side menu. */
export interface Entry {
  id: string;
  onclick: TileOperation;
  /** The name of one of the app's icons, or the address of a picture. */
  icon: string;
  text: string;
  style?: string;
}

export interface HubData {
  data: Entry[];
  top_content_mode: "carousel" | "video" | "";
  homepage_poster_img_exist?: "true" | "false";
  carousel_images: { icon: string }[];
}

export interface HubHeaderData {
  /** The logo shows where there is none. */
  title?: string;
  data: Entry[];
}

/** The entries of the right-hand menu that not every screen or build has. */
export type OptionalItem =
  | "blog"
  | "reset-password"
  | "dashboard"
  | "upgrade-user"
  | "notifications"
  | "choose-class"
  | "my-chapters"
  | "quizzes"
  | "peersync"
  | "refreshBatch"
  | "refresh"
  | "webinar";
