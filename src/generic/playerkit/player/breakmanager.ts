import { openLinkOutside } from "../../../core/markup/safehtml";
import { publish } from "../../../native";
import { BreakManager } from "../../../player/breaks/manager";
import type { OpenBreak } from "../../../player/breaks/openbreak";
import { frameAddress } from "../../../player/breaks/rules";
import type { BreakRecord } from "../../../services/content/resource";
import { raise } from "./current";

// The page's links are its own; only those in a break are treated as the app treats them.
document.removeEventListener("click", openLinkOutside);
document.addEventListener("click", (tap) => {
  if ((tap.target as Element).closest(".break_dialog")) openLinkOutside(tap);
});

publish({
  breakComplete(position) {
    BreakManager.breakComplete(position);
    raise("breakcomplete");
  },
});

/** The app's screens need its store and session. Here the portal's own page asks, and ends with `breakComplete`. */
export async function showPortalPage(dialog: OpenBreak, { type, content }: BreakRecord): Promise<void> {
  const frame = Object.assign(document.createElement("iframe"), { title: type, src: frameAddress(content) });
  dialog.element.querySelector("#breaks_inner_wrapper")?.append(frame);
}

export { BreakManager };
