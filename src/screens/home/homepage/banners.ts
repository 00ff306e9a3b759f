import { BANNER_URLS_OFFLINE } from "../../../config/constants";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import { platform } from "../../../native";
import { bannersFor, classText, solutionsFor } from "../../../services/account/classfile";
import type { Banner } from "../../../services/account/user";
import type { Group } from "../../../services/catalogue/records";
import { chosenGroup } from "../../../session/chosengroup";
import { requireInternet } from "../../../shell/frame/online";
import type { Slide } from "../../../widgets/controls/carousel";
import { withScheme } from "../../../widgets/weblinks";
import { homeState } from "../state";

export const callCounsellor = () => platform.makeCall(settings.DORVIK_SUPPORT_NO);

/** The banners for the student's class and stream; the built-in ones when there are none, or they can't be had. */
export async function loadBannersOnline(groups: readonly Group[]): Promise<Slide[]> {
  if (!platform.getNetworkState()) return loadBannersOffline();
  if (!homeState.BANNER_URLS_ONLINE) {
    await CONTROLLER.getService("User").getBannersInfo(settings.APP_BANNER_JSON_URL, (file) => {
      if (typeof file === "object") homeState.BANNER_URLS_ONLINE = file;
    });
  }
  const chosen = groups.find(({ nid }) => nid === chosenGroup());
  const file = homeState.BANNER_URLS_ONLINE;
  const banners = file ? bannersFor(file, classText(titlesOf(groups), chosen?.title)) : [];
  if (!banners.length) return loadBannersOffline();
  return banners.map((entry) => ({ banner: entry.banner, open: () => loadViewOfClickedImage(entry) }));
}

function loadBannersOffline(): Slide[] {
  const taps = [undefined, callCounsellor, () => CONTROLLER.loadView("StudyLive")];
  return BANNER_URLS_OFFLINE.map(({ banner }, place) => ({ banner, open: taps[place] }));
}

function loadViewOfClickedImage({ type, link }: Banner): void {
  if (type === "internal") CONTROLLER.loadView("Notifications");
  else if (type === "external") platform.openBrowser(withScheme(link));
  else if (type === "call") platform.makeCall(link || settings.DORVIK_SUPPORT_NO);
}

/** The solutions of the test series, on the institute's site. */
export function openKivroSolutios(groups: readonly Group[]): void {
  if (!requireInternet()) return;
  const file =
    homeState.KIVRO_SOLUTIONS ??
    CONTROLLER.getService("User").getKivroSolutionInfo(settings.KIVRO_SOLUTION_JSON_URL);
  if (typeof file === "string") return corvane_dialog_show(file);
  homeState.KIVRO_SOLUTIONS = file;
  const solutions = solutionsFor(file, classText(titlesOf(groups)));
  if (solutions?.type === "external") platform.openBrowser(withScheme(solutions.link));
}

const titlesOf = (groups: readonly Group[]) => groups.map(({ title }) => title);
