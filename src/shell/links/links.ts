import { CONTROLLER } from "../../core/controller";
import { platform } from "../../native";
import { testState } from "../access/teststate";
import { isHeld } from "../frame/back/back";
import { parseSharedLink } from "./sharedlink";

/** Opens the lecture of a shared link, by which the app was started or called. True when there was one. */
export function onLaunchAppByURL(url = ""): boolean {
  const link = url || platform.getPreference("shareddata");
  platform.setPreference("shareddata", "");
  const params = parseSharedLink(link);
  if (!params || isHeld() || !CONTROLLER.hasView("VideoShare")) return false;
  CONTROLLER.setVariable("shareddata", link);
  clearInterval(testState.QUIZ_TIMER);
  CONTROLLER.loadView("VideoShare", params);
  return true;
}

/** The native part's other name for it. */
export const handleShare = onLaunchAppByURL;
