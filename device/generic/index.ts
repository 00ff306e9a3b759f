/*
 * Joins the samples of all areas for the generic configuration, some shared with the app's own
 * screens and some made for this one. The areas stay apart for listing and are merged for lookup
 * by key.
 */
import type { Screens } from "../../src/generic/tables";
import { breaks } from "../screens/breaks";
import { quiz } from "../screens/quiz";
import { reports as shared } from "../screens/reports";
import type { Joined } from "../screens/sample";
import { start } from "../screens/start";
import { series } from "../screens/tests";
import { account } from "./account";
import { activities } from "./activities";
import { catalogue } from "./catalogue";
import { content } from "./content";
import { blogs, forum } from "./forum";
import { hub } from "./hub";
import { learner } from "./learner";
import type { Samples } from "./sample";
import { study } from "./study";
import { transfer } from "./transfer";

/**
 * The shared reports hold two samples of the summary; here the hub's takes the place of the usual
 * one.
 */
const reports = { ...shared, TestSummary: shared.TestSummaryHub };

/**
 * On merging, a later area replaces an earlier one's sample of the same key, so the order matters
 * if keys ever coincide.
 */
export const areas = {
  start,
  account,
  catalogue,
  study,
  content,
  breaks,
  quiz,
  reports,
  learner,
  transfer,
  hub,
  series,
  forum,
  blogs,
  activities,
};

/** Does not compile while an area of the screen table is missing above. */
export const samples: Samples<Screens> = Object.assign({}, ...Object.values(areas)) as Joined<
  (typeof areas)[keyof typeof areas]
>;
