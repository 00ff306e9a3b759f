/*
 * Turns the name of a tile or menu entry into an action. Many entries are chains of guards in
 * which the first to fail ends the chain, so the learner hears of one obstacle at a time. Where
 * data must come before the screen, a function further down fetches it under a progress indicator
 * and then loads the view or refuses. Those that wait begin an approach first and drop the result
 * once it is aborted.
 */
import { refuse } from "../../core/dialogs";
import { beginApproach } from "../../core/life/life";
import { showProgress } from "../../core/life/progress";
import { platform } from "../../native";
import type { TestCollection } from "../../services/quiz/collection";
import { onAccessDenied } from "../../shell/entry/denied";
import { requireInternet } from "../../shell/frame/online";
import { canListCollections } from "../../shell/places/testcollections";
import { callAccessDenied } from "../access/gate";
import { showUserSubscriptionError } from "../access/subscription";
import type { TileOperation } from "../config/entries";
import {
  ERROR_MESSAGE,
  NO_RESOURCE_ERROR,
  NO_TESTS_AVAILABLE,
  USER_SUBSCRIPTION_ERROR,
} from "../config/messages";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { openOptional } from "./optional";
import { lookUpUser } from "./userinfo";

const online = requireInternet;

/**
 * The lock is read from the page: it is an element directly inside the tile. Where there is none,
 * also because the tile isn't on the screen, the way is free.
 */
const unlocked = (id: string) =>
  !document.querySelector(`#${id} > .access_disabled`) || refuse(USER_SUBSCRIPTION_ERROR());

/** What a tile or a menu entry can do. */
export const OPERATIONS: Record<TileOperation, () => unknown> = {
  renderAllSubjects: () => CONTROLLER.loadView("AllSubjects"),
  // Has no plain demand for the network, since a device may keep its test series.
  // canListCollections decides that.
  renderTestCollection: () => unlocked("test_collection") && canListCollections() && openTestCollections(),
  renderWebinar: () => online() && CONTROLLER.loadView("Webinar"),
  renderMyBadges: () => online() && openBadges(),
  renderMyActivities: () => online() && unlocked("my_activities") && CONTROLLER.loadView("MyActivities", "0"),
  renderDownloadsView: () => online() && CONTROLLER.loadView("Downloads"),
  renderCertificateView: () => online() && CONTROLLER.loadView("UserCertificate"),
  renderHelp: () => online() && CONTROLLER.loadView("Help"),
  renderSyncView: () => CONTROLLER.loadView("Sync"),
  renderMyBlogs: () => online() && unlocked("blogs") && CONTROLLER.loadView("MyBlogs"),
  // openOptional is false in a build without the screen, and only then does the refusal follow.
  renderEcourseView: () => online() && (openOptional("Ecell") || refuse(NO_RESOURCE_ERROR)),
  renderAskanExpertView() {
    if (!settings.DISPLAY_CATEGORY_SPECIFIC_COURSES) CONTROLLER.setVariable("globalforum", "true");
    if (online() && unlocked("forum")) CONTROLLER.loadView("ForumTopics");
  },
  renderNotificationView: () =>
    unlocked("announcements") && CONTROLLER.loadView("Notifications", "announcements"),
  renderFaqView: () => online() && CONTROLLER.loadView("UserFaq"),
  renderMyProgress: () => unlocked("my_progress") && CONTROLLER.loadView("Dashboard"),
  renderGlossaryView: () => online() && CONTROLLER.loadView("Glossary"),
  renderMyprofileView: () => online() && openWithUser("MyProfile"),
  renderScoreCard: () => online() && openWithUser("ScoreCard"),
  reportIssue: () => platform.reportIssue(),
};

async function openTestCollections(): Promise<void> {
  const approach = beginApproach();
  const loading = showProgress("Loading", approach);
  await CONTROLLER.loadServices("Quiz");
  CONTROLLER.getService("Quiz").getTestCollection(CONTROLLER.getVariable("activegroupid") ?? "", (result) => {
    // Declared inside the callback, so the indicator stays until the answer has come and goes on
    // every way out, the aborted one included.
    using _loading = loading;
    if (approach.aborted) return;
    // The refusals come as bare numbers in place of a list. Tested after the array check, they
    // would end in the general error message.
    if (result === 401) showUserSubscriptionError();
    else if (result === 403) onAccessDenied();
    else if (!Array.isArray(result)) refuse(ERROR_MESSAGE);
    else if (!result.length) refuse(NO_TESTS_AVAILABLE);
    else showCollections(result);
  });
}

function showCollections(all: TestCollection[]): void {
  // With exactly one collection there is nothing to choose: a build with TestSeriesSelection gets
  // the collection itself, another opens TestCollection with its nid. With two or more, only is
  // undefined and the view gets no nid.
  const only = all.length === 1 ? all[0] : undefined;
  if (only) CONTROLLER.setVariable("skip_testcollection", "true");
  if (only && openOptional("TestSeriesSelection", only)) return;
  // Set before the view loads, so the list is in place when TestCollection starts.
  CONTROLLER.setVariable("testCollectiondata", all);
  CONTROLLER.loadView("TestCollection", only?.nid);
}

function openBadges(): void {
  // getUserBadge returns its answer directly, so the indicator covers the whole request and goes
  // when the function ends.
  using _loading = showProgress("Loading");
  const badges = CONTROLLER.getService("User").getUserBadge();
  // An empty list is an answer as well and opens the screen, which then says that there are none.
  if (Array.isArray(badges)) CONTROLLER.loadView("MyBadges", badges);
  else if (badges === 403) callAccessDenied();
  else refuse(ERROR_MESSAGE);
}

async function openWithUser(key: "MyProfile" | "ScoreCard"): Promise<void> {
  const approach = beginApproach();
  // The function's scope lasts through the await, so the indicator stays up during the lookup and
  // goes on each return.
  using _loading = showProgress("Loading", approach);
  const info = await lookUpUser();
  if (approach.aborted) return;
  if (info) CONTROLLER.loadView(key, info);
  else refuse(ERROR_MESSAGE);
}
