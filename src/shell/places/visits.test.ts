/*
 * Checks stepBack, which decides where the back key leads from a landing screen and which visits
 * remain, first with network and then without. An undefined place means that back closes the app.
 */
import { expect, test } from "vitest";
import { type Landing, stepBack } from "./visits";

/**
 * Splitting an empty text gives one empty string, which the filter drops so that "" stands for no
 * visits.
 */
const list = (places: string) => places.split(" ").filter(Boolean) as Landing[];

// TestCollection as the sole visit is removed and leaves nowhere to go, whereas Planner alone
// would lead to the subjects.
test.each<[visits: string, from: Landing, place: Landing | undefined, left: string]>([
  ["AllSubjects", "AllSubjects", undefined, "AllSubjects"],
  ["AllSubjects TestCollection", "TestCollection", "AllSubjects", "AllSubjects"],
  ["AllSubjects AudioPrep", "AudioPrep", "AllSubjects", "AllSubjects"],
  ["AudioPrep AllSubjects", "AllSubjects", "AudioPrep", "AudioPrep"],
  ["AudioPrep", "AudioPrep", undefined, "AudioPrep"],
  ["AllSubjects Planner TestCollection", "TestCollection", "Planner", "AllSubjects Planner"],
  ["AllSubjects Planner", "Planner", "AllSubjects", "AllSubjects"],
  ["AllSubjects BuyNow Planner", "Planner", "BuyNow", "AllSubjects BuyNow"],
  ["TestCollection", "TestCollection", undefined, ""],
  // Opened without a visit, or before the subjects were seen.
  ["AllSubjects", "AskAnExpert", "AllSubjects", "AllSubjects"],
  ["", "TestCollection", "AllSubjects", ""],
  ["", "Planner", "AllSubjects", ""],
])("after %j back on %s leads to %s", (visits, from, place, left) => {
  // toEqual takes a missing place for an undefined one, and stepBack returns both forms.
  expect(stepBack(list(visits), from, true)).toEqual({ history: list(left), place });
});

// In the first row AllSubjects is removed, and BuyNow before it needs the network, so back shows
// the subjects while BuyNow stays listed.
test.each<[visits: string, from: Landing, place: Landing | undefined, left: string]>([
  ["BuyNow AllSubjects", "AllSubjects", "AllSubjects", "BuyNow"],
  ["BuyNow", "AllSubjects", undefined, "BuyNow"],
  ["AllSubjects Planner", "Planner", "AllSubjects", "AllSubjects Planner"],
  ["AllSubjects Planner", "AllSubjects", undefined, "AllSubjects Planner"],
  ["AllSubjects AudioPrep TestCollection", "TestCollection", "AudioPrep", "AllSubjects AudioPrep"],
  ["AllSubjects BuyNow", "TestCollection", "AllSubjects", "AllSubjects BuyNow"],
])("offline, after %j back on %s leads to %s", (visits, from, place, left) => {
  expect(stepBack(list(visits), from, false)).toEqual({ history: list(left), place });
});
