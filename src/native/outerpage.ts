import type { Platform } from "./bridge";
import type { PageFunctions } from "./callbacks";

interface OuterPage extends Pick<PageFunctions, "askPortal" | "backFromSolution"> {
  Platform: Platform;
  CONTROLLER: { onBack(): void };
}

/** The app, as a page in one of its frames sees it. */
export const outerPage = window.parent as unknown as OuterPage;
