/*
 * Supplies the hub's default tiles, banners and side-menu entries, with the build's own settings
 * laid over them. Each row names an operation by its key, which the hub looks up when the entry is
 * tapped. Both lists come from functions, so the settings are read at each call and not when the
 * module loads.
 */
import type { Entry, HubData, HubHeaderData, TileOperation } from "../config/entries";
import { settings } from "../config/settings";

const entries = (...rows: [id: string, onclick: TileOperation, icon: string, text: string][]): Entry[] =>
  rows.map(([id, onclick, icon, text]) => ({ id, onclick, icon, text }));

/**
 * The settings are spread last and replace whole keys: a data list in HOMEPAGEDATA takes the place
 * of all twelve tiles instead of adding to them.
 */
export const hubData = (): HubData => ({
  top_content_mode: "carousel",
  carousel_images: [{ icon: "../images/banner1.png" }, { icon: "../images/banner2.png" }],
  data: entries(
    ["subjects", "renderAllSubjects", "learn", "Subjects"],
    ["test_collection", "renderTestCollection", "test", "Test Series"],
    ["my_activities", "renderMyActivities", "planner", "My Activities"],
    ["my_progress", "renderMyProgress", "speed", "My Progress"],
    ["forum", "renderAskanExpertView", "ask", "Ask an Expert"],
    ["blogs", "renderMyBlogs", "edit", "Blogs"],
    ["announcements", "renderNotificationView", "bell", "News & Updates"],
    ["score_card", "renderScoreCard", "flag", "Score Card"],
    ["my_badges", "renderMyBadges", "star", "My Badges"],
    ["certificates", "renderCertificateView", "document", "Certificates"],
    ["glossary", "renderGlossaryView", "book", "Glossary"],
    ["downloads", "renderDownloadsView", "download", "Downloads"],
  ),
  ...settings.HOMEPAGEDATA,
});

/**
 * The project's title comes in only when HOMEPAGEHEADERDATA is missing altogether.
 */
export const hubHeaderData = (): HubHeaderData => ({
  data: entries(
    ["profile_menu", "renderMyprofileView", "user", "My Profile"],
    ["webinar_menu", "renderWebinar", "play", "Webinar"],
    ["sync_menu", "renderSyncView", "share", "Share Content"],
    ["faq_menu", "renderFaqView", "info", "FAQ's"],
    ["Help_menu", "renderHelp", "help", "Help"],
    ["reportissue_menu", "reportIssue", "warning", "Report Issue"],
  ),
  ...(settings.HOMEPAGEHEADERDATA ?? { title: settings.PROJECT_TITLE }),
});
