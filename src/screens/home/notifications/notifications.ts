import { GENERAL_NOTIFICATIONS_TITLE, GENERAL_NOTIFICATIONS_TYPE } from "../../../config/constants";
import { CONTROLLER } from "../../../core/controller";
import { scroller, scrollPage } from "../../../core/dom/page";
import { showProgress } from "../../../core/life/progress";
import type { IconName } from "../../../core/markup/icons";
import { platform } from "../../../native";
import {
  getUserNotification,
  getUserNotificationByID,
  type ListedNotification,
  markRead,
} from "../../../services/account/notifications";
import { switchGroup } from "../../../shell/entry/groupswitch";
import { MavrinView } from "../../../shell/frame/mavrinview";
import {
  groupsOf,
  handleNotificationClick,
  isAtHand,
  ownGroupAmong,
} from "../../../shell/links/notifications";
import { hideFooter, openLessons } from "../../../shell/places/footer";
import { notifications } from "../../../widgets/lists/notificationlist";
import { openWebAddress } from "../../../widgets/weblinks";
import { homeState } from "../state";

const SIGNS: Partial<Record<string, IconName>> = { video: "play", ebook: "document", quiz: "test" };

/** What the institute has sent the student: all of it, or one kind. */
export class NotificationsView extends MavrinView<[kind?: string]> {
  override getTitle(kind?: string): string {
    return kind === "general" ? GENERAL_NOTIFICATIONS_TITLE : "Notifications";
  }

  protected override getHeader() {
    return { search: false, rightMenu: false as const };
  }

  protected override renderContent(kind?: string): void {
    using _loading = showProgress();
    platform.deletePreference("notification");
    CONTROLLER.origin = { from: "Notifications" };
    const all = getUserNotification();
    const shown = all.filter(({ c_type }) => !kind || c_type === kind);
    markRead(shown);
    const { opened, top } = homeState.notificationsLeft ?? {};
    homeState.notificationsLeft = undefined;
    const list = notifications(
      shown,
      {
        titletext: kind === "general" ? GENERAL_NOTIFICATIONS_TYPE : "Notifications",
        open: (notification) => this.playNotification(notification),
        openLink: openWebAddress,
        sign: ({ c_type, action_type = "" }) => (c_type === "action" ? SIGNS[action_type] : "info"),
      },
      opened,
    );
    this.renderTemplate(list, "content_wrapper");
    hideFooter();
    scrollPage(top);
    this.goOnAfterSwitch(all);
  }

  override onBack(): void {
    homeState.notificationsLeft = undefined;
    openLessons();
  }

  private playNotification(notification: ListedNotification): void {
    homeState.notificationsLeft = { top: scroller()?.scrollTop, opened: notification.nid };
    if (isAtHand(groupsOf(notification))) return this.loadRespectiveView(notification.nid);
    const group = ownGroupAmong(groupsOf(notification));
    const handOff = { notifiation_changed_group: "true", notifiation_id: notification.nid };
    if (group) switchGroup(group, { handOff });
  }

  /** The app has loaded again with the content of the group that a tapped notification needs. */
  private goOnAfterSwitch(all: readonly ListedNotification[]): void {
    if (platform.getPreference("notifiation_changed_group") !== "true") return;
    const id = platform.getPreference("notifiation_id");
    platform.setPreference("notifiation_changed_group", "false");
    platform.setPreference("notifiation_id", "");
    if (all.some(({ nid }) => nid === id)) this.loadRespectiveView(id);
  }

  private loadRespectiveView(nid: string): void {
    const notification = getUserNotificationByID(nid);
    if (notification?.action_data) handleNotificationClick(notification);
  }
}
