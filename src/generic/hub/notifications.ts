/*
 * Lists the notifications for one mode, marks them as read while drawing, and sends a tap on to a
 * quiz game or a web address. Each one passes through withoutAction before the filter, so a game
 * already counts as an action by then and no longer as the kind it was sent as.
 */
import { extractQueryParam } from "../../core/markup/text";
import { getUserNotification, type ListedNotification, markRead } from "../../services/account/notifications";
import { notifications } from "../../widgets/lists/notificationlist";
import { openWebAddress, withScheme } from "../../widgets/weblinks";
import { beginQuiz } from "../access/quizstart";
import { restoreScrollPosition } from "../base/scrollposition";
import { GENERAL_NOTIFICATIONS_TITLE, GENERAL_NOTIFICATIONS_TYPE } from "../config/constants";
import { openOptional } from "./optional";
import { PageView } from "./pageview";

const NEWS: Partial<Record<string, string>> = {
  announcements: GENERAL_NOTIFICATIONS_TITLE,
  general: GENERAL_NOTIFICATIONS_TYPE,
};

/** What the institute has sent: all of it, the "announcements", or one kind. */
export class NotificationsView extends PageView<[mode?: string]> {
  override getTitle(mode = ""): string {
    return NEWS[mode] ? GENERAL_NOTIFICATIONS_TITLE : "Notifications";
  }

  protected override renderContent(mode = ""): void {
    const all = getUserNotification().map(withoutAction);
    const kinds = mode === "announcements" ? ["user", "general"] : [mode];
    const shown = all.filter(({ c_type }) => !mode || kinds.includes(c_type));
    // The announcements also mark what they leave out, such as games. In the other modes only what
    // is listed counts as read.
    markRead(mode === "announcements" ? all : shown);
    const list = notifications(shown, {
      titletext: NEWS[mode] ?? "Notifications",
      open: ({ quizid }) => quizid && openGame(quizid),
      opens: ({ quizid }) => quizid !== undefined,
      // A bare "#" leads nowhere and is ignored. Other addresses may lack a scheme, so one is
      // added first.
      openLink: (address) => address && address !== "#" && openWebAddress(withScheme(address)),
    });
    this.renderTemplate(list, "content_wrapper");
  }

  protected override setCustomStyles(): void {
    restoreScrollPosition();
  }
}

/** The description of an action is an address, and no reading matter. That of a game names its quiz. */
function withoutAction(notification: ListedNotification): ListedNotification & { quizid?: string } {
  // Parsing drops the tags and decodes escaped characters, so an escaped ampersand between two
  // parameters is a plain one before the quiz number is read.
  const plain =
    new DOMParser().parseFromString(notification.description, "text/html").body.textContent?.trim() ?? "";
  if (plain.includes("action=quiz_game")) {
    return { ...notification, c_type: "action", description: "", quizid: extractQueryParam(plain).quiz_id };
  }
  return notification.c_type === "action" ? { ...notification, description: "" } : notification;
}

function openGame(quizid: string): void {
  // A build with a Game screen opens it. Otherwise openOptional has done nothing and the quiz
  // begins here as a game.
  if (!openOptional("Game", { quizid, gameMode: "play" })) beginQuiz({ nid: quizid, type: "game" });
}
