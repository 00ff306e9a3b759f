import type { ServiceTable } from "../tables";

/** The shared services, with what only generic screens ask of them. */
export const genericServices = {
  User: { load: async () => (await import("./user")).GenericUserService },
} satisfies ServiceTable;
