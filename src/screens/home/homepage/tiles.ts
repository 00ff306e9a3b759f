import { ERROR_MESSAGE } from "../../../config/messages";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import type { IconName } from "../../../core/icons";
import { client } from "../../../native";
import type { Group } from "../../../services/catalogue/records";
import { showUserSubscriptionError } from "../../../shell/access/subscription";
import { requireInternet } from "../../../shell/frame/online";
import { mustChooseGroup, renderAskanExpertView } from "../../../shell/links/openers";
import { onAccessDenied } from "../../../shell/student/denied";
import { openDashboard, openOffers, unlessLive } from "../menu";
import { openKivroSolutios } from "./banners";

export type Tile = [label: string, drawing: IconName, open: () => void];

export const studyTiles = (life: AbortSignal): Tile[] => [
  ["Take a Lesson", "learn", unlessLive(takeLesson)],
  ["Take a Test", "test", () => loadTestCollections(life)],
  ["Take Kivro", "timer", () => loadTestCollections(life)],
];

export const otherTiles = (groups: readonly Group[]): Tile[] => [
  ["Ask an Expert", "ask", unlessLive(() => renderAskanExpertView())],
  ["Study Live", "play", () => CONTROLLER.loadView("StudyLive")],
  ["Kivro Solution", "bulb", () => openKivroSolutios(groups)],
  ["Performance Dashboard", "speed", openDashboard],
  ["Scan QR code", "grid", unlessLive(() => requireInternet() && client.launchQRReader())],
  ["Offers", "tag", openOffers],
];

function takeLesson(): void {
  CONTROLLER.loadView(mustChooseGroup() ? "ChooseClass" : "AllSubjects");
}

/** The student stays on the screen when the portal refuses them. */
export function loadTestCollections(life: AbortSignal): void {
  if (!settings.OFFLINE_TEST_SERIES && !requireInternet()) return;
  client.showProgressBar("Loading");
  CONTROLLER.getService("Quiz").getTestCollection(CONTROLLER.getVariable("activegroupid") ?? "", (result) => {
    client.closeProgressBar();
    if (life.aborted) return;
    if (result === 401) showUserSubscriptionError();
    else if (result === 403) onAccessDenied();
    else if (!Array.isArray(result)) corvane_dialog_show(ERROR_MESSAGE);
    else CONTROLLER.loadView(mustChooseGroup("renderTestCollection") ? "ChooseClass" : "TestCollection");
  });
}
