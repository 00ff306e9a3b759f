import { settings } from "../../config/settings";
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

export function readCardFile(name: "content.toc" | "product.toc"): string {
  return settings.PLATFORM_VERSION === 4
    ? platform.getDataFromExternalFileSystem(name)
    : platform.getDataFromFileSystem(name);
}
