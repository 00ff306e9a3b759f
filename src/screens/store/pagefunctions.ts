/*
 * Publishes functions through which the native part opens the store's lists, each bound to a fixed
 * description of its target. A call loads the link code, then hands it that description and the
 * url.
 */
import { publish } from "../../native";
import type { StoreLink } from "./home/links";

/**
 * The module is loaded once, and later calls get the same one.
 */
const follow = (link: StoreLink) => async (url?: string) =>
  (await import("./home/links")).followLink(link, url);

/** The native part's ways into the store. Their code comes with the first call. */
export function publishStoreLinks(): void {
  // "as const" keeps the literal types that StoreLink demands, also when the object is spread
  // below.
  const crashCourses = { kind: "crash_course", fetches: "coursescontents" } as const;
  const testSeries = { kind: "test_series", fetches: "testseriescontents" } as const;
  // The keys are the names that get called from outside, so their spelling must stay. Test
  // collection details alone skip the fetch that the other test series entries make.
  publish({
    loadBuynowCourselisting: follow({ kind: "full_time_course" }),
    loadBuynowCourseDetails: follow({ kind: "full_time_course", namesProduct: true }),
    loadBuynowCrashCourselisting: follow(crashCourses),
    loadBuynowCrashCourseDetails: follow({ ...crashCourses, namesProduct: true }),
    loadBuynowModulelisting: follow({ kind: "subject_modules" }),
    loadBuynowModulelDetails: follow({ kind: "subject_modules", namesProduct: true }),
    loadBuynowChapterlisting: follow({ kind: "chapter" }),
    loadBuynowChapterDetails: follow({ kind: "chapter", namesProduct: true }),
    loadBuynowTestseriesOrTestcollectionlisting: follow(testSeries),
    loadBuynowTestseriesionDetails: follow({ ...testSeries, namesProduct: true }),
    loadBuynowTestcollectionDetails: follow({ kind: "test_series", namesProduct: true }),
  });
}
