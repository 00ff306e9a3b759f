/*
 * Samples for the catalogue screens; the search looks for a word found in several syllabus titles.
 */
import type { catalogueScreens } from "../../src/generic/catalogue/screens";
import type { Samples } from "./sample";

export const catalogue = {
  AllSubjects: {},
  Search: { params: ["Law"] },
} satisfies Samples<typeof catalogueScreens>;
