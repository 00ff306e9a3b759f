import { CONTROLLER } from "../../../core/controller";
import type { IconName } from "../../../core/markup/icons";
import { client } from "../../../native";
import type { Group } from "../../../services/catalogue/records";
import { requireInternet } from "../../../shell/frame/online";
import { mustChooseGroup, renderAskanExpertView } from "../../../shell/links/openers";
import { loadTestCollections } from "../../../shell/places/testcollections";
import { openDashboard, openOffers, unlessLive } from "../menu";
import { openKivroSolutios } from "./banners";

export type Tile = [label: string, drawing: IconName, open: () => void];

export const studyTiles: Tile[] = [
  ["Take a Lesson", "learn", unlessLive(takeLesson)],
  ["Take a Test", "test", openTests],
  ["Take Kivro", "timer", openTests],
];

export const otherTiles = (groups: readonly Group[]): Tile[] => [
  ["Ask an Expert", "ask", unlessLive(() => renderAskanExpertView())],
  ["Study Live", "lecture", () => CONTROLLER.loadView("StudyLive")],
  ["Kivro Solution", "bulb", () => openKivroSolutios(groups)],
  ["Performance Dashboard", "speed", openDashboard],
  ["Scan QR code", "grid", unlessLive(() => requireInternet() && client.launchQRReader())],
  ["Offers", "tag", openOffers],
];

function takeLesson(): void {
  CONTROLLER.loadView(mustChooseGroup() ? "ChooseClass" : "AllSubjects");
}

export function openTests(): void {
  loadTestCollections(undefined, () => mustChooseGroup("renderTestCollection"));
}
