import type { Product } from "../../services/catalogue/records";

type Offer = Pick<Product, "nid" | "title" | "type" | "model">;

/** What the learner is asked before an upgrade; nothing when the portal's product is the one they have. */
export function upgradeQuestion(stored: Offer | undefined, offered: Offer): string | undefined {
  if (stored?.nid === offered.nid && stored.title === offered.title) return undefined;
  return comesOnCards(offered)
    ? "You are upgrading to an offline product.\nIt is necessary that you should have the required SD card with you\nbefore upgrading. Are you sure you want to upgrade?"
    : "New upgrade available. Are you sure you want to upgrade?";
}

function comesOnCards({ type, model = "" }: Offer): boolean {
  if (type === "internal") return false;
  return type === "learning-course" || (!/online/i.test(model) && /memcard/i.test(model));
}
