import type { VideoShareParams } from "./sharedlink";

declare module "../../core/variables" {
  interface Variables {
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
