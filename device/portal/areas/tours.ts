/*
 * Stores each coachmark report as posted and gives back those whose uid equals the query's.
 */
import type { Fields, Routes, Surroundings } from "../routes";

export function routes({ keep }: Surroundings): Routes {
  const reports = keep<Fields[]>([]);
  return {
    "/api/set/coachmark": ({ body }) => [200, reports.push(body)],
    "/api/get/coachmark": ({ query }) => [200, reports.filter(({ uid }) => uid === query.uid)],
  };
}
