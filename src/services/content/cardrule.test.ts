/*
 * Puts a table of card questions to askCard, each row naming only its differences from a usual
 * question that is answered "open". The rows also pin the order of the checks: valid card, then
 * the right card, then purchase.
 */
import { expect, test } from "vitest";
import { settings } from "../../config/settings";
import { LEARN_MORE_CATID } from "../../config/subjects";
import { askCard, type CardQuestion } from "./cardrule";

const physics = { nid: "2726", title: "Physics" };
const learnMore = { nid: LEARN_MORE_CATID, title: "Learn More" };
const oldPapers = { nid: settings.PYP_NID, title: "Previous Years" };

/** The inserted card A holds the chapter that is asked for, which is free. */
const usual: CardQuestion = {
  contents: { Physics: [{ nid: "20" }] },
  card: "A",
  subject: physics,
  courseid: "20",
  hasRollNumber: false,
  isLocked: () => false,
};

// Chapter 21 is locked as well, yet the answer is to insert B, since isLocked is asked last.
// Contents are looked up by subject title, so chapter 20 under "Learn More" isn't found on card A.
test.each<[string, Partial<CardQuestion>, ReturnType<typeof askCard>]>([
  ["a chapter on the card", {}, "open"],
  ["one that must be bought", { isLocked: () => true }, "locked"],
  ["one on another card", { courseid: "21", card: "B", isLocked: () => true }, { insert: "B" }],
  ["the same chapter in a subject that the card lacks", { subject: learnMore }, { insert: "A" }],
  ["no valid card", { contents: undefined }, "invalid"],
  ["a product without a table", { card: "" }, "invalid"],
  ["a chapter on no card", { card: false }, "invalid"],
  ["Learn More, which is on no card", { card: false, subject: learnMore }, "open"],
  ["Learn More without a valid card", { card: false, subject: learnMore, contents: undefined }, "invalid"],
  ["old papers", { card: false, subject: oldPapers }, "invalid"],
  ["old papers for a roll number", { card: false, subject: oldPapers, hasRollNumber: true }, "open"],
])("memory card: %s", (_name, differs, answer) => {
  // An explicit undefined in a row overrides the usual contents when spread.
  expect(askCard({ ...usual, ...differs })).toEqual(answer);
});
