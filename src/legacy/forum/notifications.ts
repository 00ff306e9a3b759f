import { restoreScrollPosition } from "../../generic/base/scrollposition";
import { GENERAL_NOTIFICATIONS_TITLE, GENERAL_NOTIFICATIONS_TYPE } from "../../generic/config/constants";
import { CONTROLLER } from "../../generic/controller";
import { getUserNotification, markRead } from "../../services/account/notifications";
import { notifications } from "../../widgets/lists/notificationlist";
import { AskanExpertView } from "./askanexpertview";

/** The learner's notifications, or those of one type. They are only read here: none leads anywhere. */
export class NotificationsView extends AskanExpertView<[type?: string]> {
  protected override readonly needsNetwork = false;
  #isNews = false;

  override render(type?: string): void {
    this.#isNews = type === "general";
    super.render(type);
  }

  override get staysWithin(): boolean {
    return false;
  }

  override getTitle(): string {
    return this.#isNews ? GENERAL_NOTIFICATIONS_TITLE : "Notifications";
  }

  protected override renderContent(type?: string): void {
    const listed = getUserNotification().filter(({ c_type }) => !type || c_type === type);
    markRead(listed);
    const titletext = this.#isNews ? GENERAL_NOTIFICATIONS_TYPE : "Notifications";
    const plain = listed.map((each) => ({ ...each, c_type: "" }));
    this.show(notifications(plain, { titletext, open() {}, openLink() {} }));
    restoreScrollPosition();
  }

  override onBack(): void {
    CONTROLLER.loadView("AllSubjects");
  }
}
