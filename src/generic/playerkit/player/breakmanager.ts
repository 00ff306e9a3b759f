import { openLinkOutside } from "../../../core/markup/safehtml";
import { publish } from "../../../native";
import { BreakManager } from "../../../player/breaks/manager";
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

export { BreakManager };
