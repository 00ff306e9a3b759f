import { CONTROLLER } from "../../../core/controller";
import type { Quiz } from "../../../services/catalogue/quiz";

/** Fills the places that the cards keep for their download buttons. */
export function checkDownloadStatus(tests: readonly Quiz[]): void {
  const hasButtons = document.querySelector(".test_card .download_wrapper") !== null;
  if (hasButtons) CONTROLLER.getService("ContentUtils").checkDownloadStatus(tests);
}
