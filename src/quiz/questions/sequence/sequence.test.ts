/*
 * Checks the sequence question from its scoring to its view in a browser. The first tests build an
 * order from row ids and score it directly; the later ones play a question, move items by
 * keyboard, pointer or click, and read the order back from the page or from the score.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { aPractice, aTest, play, read } from "../play.fixture";
import { inBothForms, rows } from "../sample.fixture";
import { mixed } from "./order";
import { scoreSequence } from "./score";
import { sequence } from "./sequence.fixture";

// The digits are row ids in the order given. "1243" has two of four places right and earns 2 of 4
// marks; with `choice_boolean` set it loses 1 instead. An empty order loses nothing.
test.each([
  [{}, "1234", 1, 4],
  [{}, "1243", 0, 2],
  [{}, "4123", 0, 0],
  [{ choice_boolean: 1 }, "1243", 0, -1],
  [{ choice_boolean: 1 }, "", 0, 0],
])("with %j scores the order %j", (fields, ids, is_correct, points_awarded) => {
  for (const question of inBothForms(sequence(fields))) {
    const order = [...ids].map((id) => question.match[Number(id) - 1]);
    expect(scoreSequence(question, order)).toMatchObject({ is_correct, points_awarded });
  }
});

// Rows 1 and 3 both read "Stir". In "321" both stand where a "Stir" belongs, so each place is
// credited with its own row. In "231" only the last place fits and takes row 3, which leaves row 1
// for the second place.
test.each([
  ["321", 1, { 1: "1", 2: "2", 3: "3" }],
  ["231", 0, { 1: "2", 2: "1", 3: "3" }],
])(
  "of two items that read the same, either is right where one belongs: %s",
  (ids, is_correct, user_answer) => {
    const question = sequence({ match: rows(["Stir"], ["Heat"], ["Stir"]) });
    const order = [...ids].map((id) => question.match[Number(id) - 1]);
    expect(scoreSequence(question, order)).toMatchObject({ is_correct, user_answer });
  },
);

test("a list is never offered in its right order", () => {
  // Two items have just one wrong order, so forty shuffles must all give "ba". A single item has
  // no wrong order and must come back as it is.
  expect(new Set(Array.from({ length: 40 }, () => mixed(["a", "b"]).join("")))).toEqual(new Set(["ba"]));
  expect(mixed(["a"])).toEqual(["a"]);
});

test("an untouched list is an answer in a practice quiz, but none in a test", () => {
  // Both lists are untouched: practice scores the shuffled order on screen, a test passes on no
  // order at all.
  expect(play(sequence(), aPractice()).view.checkUserScore().is_skipped).toBe(0);
  expect(play(sequence(), aTest()).again().checkUserScore().is_skipped).toBe(2);
});

test("the keyboard moves an item on and on, and Clear Response takes it back", async () => {
  const { view } = play(sequence());
  const [a, b, c, d] = read(".slide");
  (page.getByLabelText("Move down from place 1").element() as HTMLElement).focus();
  // Three presses bring the item to the end; the fourth must change nothing. This works only if
  // the focus follows the moved item.
  await userEvent.keyboard("{Enter}{Enter}{Enter}{Enter}");
  expect(read(".slide")).toEqual([b, c, d, a]);
  view.clearOptionsSelected();
  expect(read(".slide")).toEqual([a, b, c, d]);
});

test("a dragged order is the answer, and can be changed further", async () => {
  const { view, again } = play(sequence());
  const { default: Sortable } = await import("sortablejs");
  // The drag library loads asynchronously, so a drag begun before the list is registered would do
  // nothing.
  await expect.poll(() => Sortable.get(document.getElementById("sortable") as HTMLElement)).toBeTruthy();
  // Replaces the shuffled start with a known order, on which the places below depend.
  view.showCorrectOptions();

  const item = (text: string) => page.getByText(text, { exact: true }).element();
  const { x, y } = item("Infrared").getBoundingClientRect();
  const pointer = (type: string, target: Element, clientY: number) =>
    target.dispatchEvent(
      new PointerEvent(type, { bubbles: true, cancelable: true, pointerType: "mouse", clientX: x, clientY }),
    );
  const below = item("Red").getBoundingClientRect().bottom;
  pointer("pointerdown", item("Infrared"), y);
  // The move is sent again at each poll until the list has reacted to it.
  await expect
    .poll(() => {
      pointer("pointermove", document.body, below);
      return read(".slide")[0];
    })
    .toBe("Red");
  pointer("pointerup", document.body, below);
  // Keys are places and values are row ids: place 1 now holds row 2, "Red".
  expect(view.checkUserScore().user_answer).toEqual({ 1: "2", 2: "1", 3: "3", 4: "4" });

  await page.getByLabelText("Move up from place 3").click();
  expect(read(".slide")).toEqual(["Red", "Blue", "Infrared", "Ultraviolet"]);
  again({ mode: "review" });
  expect(read(".comparison:first-child .answer_line")).toEqual([
    "Correct answer : Infrared ✓",
    "User answer : Red ✗",
  ]);
});
