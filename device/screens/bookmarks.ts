/*
 * The bookmarks screen counts as drawn once this title is visible.
 */
import type { bookmarksScreens } from "../../src/screens/bookmarks/screens";
import type { Samples } from "./sample";

export const bookmarks = {
  Bookmarks: { shows: "Ohm's Law" },
} satisfies Samples<typeof bookmarksScreens>;
