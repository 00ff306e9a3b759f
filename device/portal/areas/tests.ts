/*
 * Merges the quiz, attempt, series and analysis routes into one table, then wraps each so that its
 * query carries a uid.
 */
import type { Routes, Surroundings } from "../routes";
import { analysisRoutes } from "../tests/analyses";
import { attemptRoutes } from "../tests/attempts";
import { quizRoutes } from "../tests/quizzes";
import { Register } from "../tests/register";
import { seriesRoutes } from "../tests/series";

export function routes({ keep, now, accounts }: Surroundings): Routes {
  // The portal files kept data under the count of `keep` calls so far, so changing their order
  // would load stored data into the wrong variable.
  const register = new Register(keep([]), now);
  // Some requests name no student: the portal knows them by their session, the stand-in by the last that did.
  const session = keep({ uid: accounts.named("student@example.com")?.uid ?? "" });
  const all: Routes = {
    ...quizRoutes(keep({}), now),
    ...attemptRoutes(register, now),
    ...seriesRoutes(register, now, (uid) => accounts.named(uid)?.groups ?? []),
    ...analysisRoutes(register, now),
  };
  for (const [path, route] of Object.entries(all)) {
    all[path] = ({ query, body }) => {
      // An empty uid falls through too, and the query's goes before the body's.
      session.uid = query.uid || body.uid || session.uid;
      return route({ query: { ...query, uid: session.uid }, body });
    };
  }
  return all;
}
