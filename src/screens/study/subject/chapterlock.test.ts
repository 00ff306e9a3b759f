/*
 * Checks the order in which lockOf weighs the grounds for shutting a chapter. Each row lays a few
 * changed fields over one common question, whose chapter opens, and names the lock that must
 * result. A plain string stands for a chapter to be bought, a message for a card to be inserted,
 * and undefined for a chapter that opens.
 */
import { expect, test } from "vitest";
import { settings } from "../../../config/settings";
import { LEARN_MORE_CATID } from "../../../config/subjects";
import type { CardQuestion } from "../../../services/content/cardrule";
import { type Lock, lockOf } from "./chapterlock";

/** The inserted card A holds chapter 20 of Physics, which is free. */
const usual: CardQuestion = {
  contents: { Physics: [{ nid: "20" }] },
  card: "A",
  subject: { nid: "2726", title: "Physics" },
  courseid: "20",
  hasRollNumber: false,
  isLocked: () => false,
};
/**
 * Stands in for the usual answer wherever a chapter must be bought. In the row "no valid card" it
 * is set as well, yet the card message is expected: missing contents are judged before the
 * purchase.
 */
const isLocked = () => true;
const learnMore = { nid: LEARN_MORE_CATID, title: "Learn More" };
const oldPapers = { nid: settings.PYP_NID, title: "Previous Years" };

const say = (message: string): Lock => ({ message });
const NAMED = say("Please insert SD card B to view this.");
const ANY = say("Please insert SD card and try again");
const VALID = say("Please insert valid SD card and try again");

test.each<[string, Partial<CardQuestion>, Lock | undefined]>([
  ["a chapter on the card", {}, undefined],
  ["one on another card", { courseid: "21", card: "B" }, NAMED],
  ["one that must be bought", { isLocked }, "unsubscribed"],
  ["one that must be bought, on another card", { courseid: "21", card: "B", isLocked }, "unsubscribed"],
  ["no valid card", { contents: undefined, card: "B", isLocked }, NAMED],
  ["no valid card, and the product names none", { contents: undefined, card: false }, VALID],
  ["no valid card, and no table of the product", { contents: undefined, card: "" }, ANY],
  ["no table of the product, but the card holds the chapter", { card: "" }, undefined],
  ["no table of the product, and the card lacks the chapter", { card: "", courseid: "21" }, ANY],
  ["a free chapter that is on no card", { card: false, courseid: "21" }, undefined],
  ["a paid chapter that is on no card", { card: false, isLocked }, "unsubscribed"],
  ["the same in Learn More", { card: false, isLocked, subject: learnMore }, undefined],
  ["a paid chapter of Learn More that is on a card", { isLocked, subject: learnMore }, "unsubscribed"],
  ["old papers", { card: false, isLocked, subject: oldPapers }, "unsubscribed"],
  [
    "old papers for a roll number",
    { card: false, isLocked, subject: oldPapers, hasRollNumber: true },
    undefined,
  ],
])("%s", (_name, differs, lock) => {
  // A row's explicit undefined overwrites the usual value in the spread, which is how contents
  // goes missing. The locks with a message are objects, so they are compared by content and not by
  // identity.
  expect(lockOf({ ...usual, ...differs })).toEqual(lock);
});
