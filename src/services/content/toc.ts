import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { hasId } from "../../core/lists";
import { fromJson } from "../../core/shape";
import { platform } from "../../native";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { CardContents, ProductTable } from "./cardrule";

/** The tables of memory-card products: what lies on the inserted card, and which card holds what. */
export class TocService {
  /** Nothing without a card, or when its table can't be read. */
  getChaptersOfSdCard(): CardContents | undefined {
    return fromJson(readCardFile("content.toc"), CardContents);
  }

  /**
   * The label of the card that holds a chapter or test collection; false when the product's table names none,
   * "" when there is no table. Who asks for many gives the table's text, so that it is read once.
   */
  getTocSdCardInfo(nid: string, text = readCardFile("product.toc")): string | false {
    const table = fromJson(text, ProductTable);
    return table ? table[nid]?.sdcard || false : "";
  }
}

/** Whether the student's content is spread over several cards, of which one is inserted. */
export function hasSeveralCards(): boolean {
  return USER_PRODUCT_TYPE === "offline" && settings.CONTENT_IN_MULTIPLE_SDCARDS;
}

/**
 * The label of the card that has to be inserted for a chapter, "" when there is no table to tell it. False while the
 * inserted card holds the chapter, and for one that is on no card.
 */
export function missingCard(courseid: string): string | false {
  if (!hasSeveralCards()) return false;
  const toc = CONTROLLER.getService("Toc");
  const isHeld = Object.values(toc.getChaptersOfSdCard() ?? {}).some((held) => hasId(held, courseid));
  return !isHeld && toc.getTocSdCardInfo(courseid);
}

export function readCardFile(name: "content.toc" | "product.toc"): string {
  return settings.PLATFORM_VERSION === 4
    ? platform.getDataFromExternalFileSystem(name)
    : platform.getDataFromFileSystem(name);
}
