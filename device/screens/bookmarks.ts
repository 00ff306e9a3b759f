import type { bookmarksScreens } from "../../src/screens/bookmarks/screens";
import type { Samples } from "./sample";

export const bookmarks = {
  Bookmarks: {},
} satisfies Samples<typeof bookmarksScreens>;
