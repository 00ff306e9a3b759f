import { OBJECT_TEST_COLLECTION } from "../../../config/constants";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { refuse } from "../../../core/dialogs";
import { hasId } from "../../../core/lists";
import { hasSeveralCards } from "../../../services/content/toc";
import type { TestCollection } from "../../../services/quiz/collection";

type Collection = Pick<TestCollection, "nid" | "available_offline">;

const needsCards = () => settings.OFFLINE_TEST_SERIES && hasSeveralCards();

/** False for a collection that lies on a memory card which isn't in the device. */
export function isPresentInSDCard({ nid, available_offline }: Collection): boolean {
  if (!needsCards() || available_offline !== "1") return true;
  const toc = CONTROLLER.getService("Toc");
  const contents = toc.getChaptersOfSdCard();
  if (!contents) return false;
  return toc.getTocSdCardInfo(nid) === false || hasId(contents[OBJECT_TEST_COLLECTION] ?? [], nid);
}

/** If not, the student reads which card it takes. */
export function requireCard(collection: Collection): boolean {
  if (isPresentInSDCard(collection)) return true;
  const card = CONTROLLER.getService("Toc").getTocSdCardInfo(collection.nid);
  if (card) return refuse(`Please insert SD card ${card} to view this.`);
  return refuse(`Please insert ${card === false ? "valid " : ""}SD card and try again`);
}

/** Asks for the card of a test that wasn't reached through its collection. One unknown to the portal needs none. */
export function requireCardOf(nid: string): boolean {
  const found = needsCards() ? CONTROLLER.getService("Quiz").getTestCollectionbyId(nid) : undefined;
  if (found === false) return false;
  const collection = Array.isArray(found) ? found.at(0) : undefined;
  return !collection || requireCard(collection);
}
