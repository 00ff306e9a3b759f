/*
 * Joins the samples of every area into one table by screen key, and keeps the areas themselves for
 * walking through them group by group.
 */
import type { Screens } from "../../src/core/tables";
import { account } from "./account";
import { bookmarks } from "./bookmarks";
import { breaks } from "./breaks";
import { forum } from "./forum";
import { home } from "./home";
import { material } from "./material";
import { quiz } from "./quiz";
import { reports } from "./reports";
import { reserve } from "./reserve";
import { resource } from "./resource";
import type { Joined, Samples } from "./sample";
import { share } from "./share";
import { start } from "./start";
import { store } from "./store";
import { study } from "./study";
import { series, tests } from "./tests";

/**
 * The areas are merged flat in this order, so a key that stood in two of them would take its
 * sample from the later one.
 */
export const areas = {
  start,
  account,
  home,
  study,
  material,
  resource,
  share,
  bookmarks,
  breaks,
  quiz,
  reports,
  series,
  tests,
  store,
  forum,
  reserve,
};

/** Does not compile while an area of the screen table is missing above. */
export const samples: Samples<Screens> = Object.assign({}, ...Object.values(areas)) as Joined<
  (typeof areas)[keyof typeof areas]
>;
