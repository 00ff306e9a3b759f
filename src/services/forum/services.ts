/*
 * Lets the forum service load on demand, with User named beside it.
 */
import type { ServiceTable } from "../../core/tables";

export const forumServices = {
  AskanExpert: { load: async () => (await import("./service")).AskanExpertService, services: ["User"] },
} satisfies ServiceTable;
