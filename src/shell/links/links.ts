// The generic build has a twin in place of this file: src/generic/links/links.ts.

import { CONTROLLER } from "../../core/controller";
import { closeOnLeaving } from "../../core/dialogs";
import { platform } from "../../native";
import { isHeld } from "../frame/back/back";
import { testState } from "../student/teststate";
import { parseSharedLink } from "./sharedlink";

/** The link that is given, else the one that the native part has left. */
export function takeSharedLink(url: string): string {
  const link = url || platform.getPreference("shareddata");
  if (link) platform.setPreference("shareddata", "");
  return link;
}

/** Opens the lecture of a shared link, by which the app was started or called. True when there was one. */
export function onLaunchAppByURL(url = ""): boolean {
  const link = takeSharedLink(url);
  const params = parseSharedLink(link);
  if (!params || isHeld()) return false;
  closeOnLeaving();
  CONTROLLER.setVariable("shareddata", link);
  clearInterval(testState.QUIZ_TIMER);
  CONTROLLER.loadView("VideoShare", params);
  return true;
}

/** The native part's other name for it. */
export const handleShare = onLaunchAppByURL;
