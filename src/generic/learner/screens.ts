/*
 * Maps the Webinar key to a view imported on demand.
 */
import type { ScreenTable } from "../tables";

export const learnerScreens = {
  Webinar: { load: async () => (await import("./webinar")).WebinarView },
} satisfies ScreenTable;
