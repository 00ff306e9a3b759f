/*
 * Maps each screen's name to the services it lists and to a dynamic import, so that a view's
 * module is fetched only when its load is called.
 */
import type { ScreenTable } from "../../core/tables";

export const seriesScreens = {
  TestCollection: {
    load: async () => (await import("./collections/collections")).TestCollectionView,
    services: ["Quiz"],
  },
  TestSeries: {
    load: async () => (await import("./list/series")).TestSeriesView,
    services: ["Quiz", "Category", "User"],
  },
  QuestionPapers: {
    load: async () => (await import("./list/papers")).QuestionPapersView,
    services: ["Quiz", "Resource"],
  },
  Syllabus: { load: async () => (await import("./list/syllabus")).SyllabusView },
} satisfies ScreenTable;
