import { settings } from "../../../config/settings";
import type { CollectionParams } from "../../../core/origin";

/** Stands for today's tests of all collections. */
export const TODAYS_TESTS: CollectionParams = {
  nid: "todays_tests",
  title: "Active Tests",
  subscription: "1",
  syllabus: "",
  available_offline: "0",
};

export const isTodays = ({ nid, title }: CollectionParams) =>
  nid === TODAYS_TESTS.nid || title === TODAYS_TESTS.title;

/** Whether the collection's tests are listed from the device. */
export const isKept = ({ available_offline }: CollectionParams) =>
  settings.OFFLINE_TEST_SERIES && available_offline === "1";
