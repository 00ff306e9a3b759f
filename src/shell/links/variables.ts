import type { VideoShareParams } from "./sharedlink";

declare module "../../core/variables" {
  interface Variables {
    /** The key of the screen that the end of a review leads back to. */
    activeParentView: string;
    // Notifications, links and the way back from what they opened.
    notificationType: "" | "action";
    notificationUrlType: string;
    notificationView: Flag;
    shareddata: string;
    videoShareParams: VideoShareParams | "";
    // The chapter screen goes on to its tests, or to the forum.
    taketest: Flag;
    AskAnExpert: Flag;
  }
}
