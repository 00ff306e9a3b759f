import { settings } from "../../config/settings";
import { endProgress } from "../../core/life/progress";
import { navigation } from "../../core/startpage";
import { ForumView } from "../../shell/forum/forumview";
import { externalForum } from "./external/address";
import "./forum.css";

/** Base of the app's own forum. Where the institute runs a forum of its own, each screen leads there instead. */
export abstract class AskanExpertView<P extends unknown[] = []> extends ForumView<P> {
  override render(...params: P): void {
    if (settings.FORUM_MODE === "QRC") loadQRC();
    else super.render(...params);
  }
}

function loadQRC(): void {
  const address = externalForum({ withClass: false });
  // What an earlier tap has begun may show the indicator while the page leaves, and nobody there would close it.
  addEventListener("pagehide", endProgress, { once: true });
  navigation.open(address);
}
