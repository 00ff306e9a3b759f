import { expect, test } from "vitest";
import { needsContent, orderGroups, preferredGroup, switchStep } from "./grouprule";

test.each([
  ["the group chosen before", ["10", "11"], ["", "11"], "11"],
  ["not the group of another student", ["10", "11"], ["99", "11"], "11"],
  ["the priority group", ["10", "3018442"], ["", "99"], "3018442"],
  ["no single one", ["10", "11"], ["1", ""], undefined],
])("a sign-in brings %s", (_, owned, earlier, group) => {
  expect(preferredGroup(owned, earlier)).toBe(group);
});

test.each([
  ["a new device", { status: "ready", knowsStudent: false, holdsGroups: false }, true],
  ["a failed start", { status: "failed", knowsStudent: false, holdsGroups: true }, true],
  ["a student who comes back", { status: "completed", knowsStudent: true, holdsGroups: true }, true],
  [
    "another student with other groups",
    { status: "completed", knowsStudent: false, holdsGroups: false },
    true,
  ],
  [
    "another student with the same groups",
    { status: "completed", knowsStudent: false, holdsGroups: true },
    false,
  ],
] as const)("content is needed for %s", (_, device, needed) => {
  expect(needsContent(device)).toBe(needed);
});

test("groups are listed from the first class on, the priority group before all", () => {
  const order = (...titles: string[]) =>
    orderGroups(titles.map((title) => ({ title, nid: title === "Priority" ? "3018442" : title }))).map(
      ({ title }) => title,
    );
  expect(order("Class XII Board")).toEqual(["Class XII Board"]);
  expect(order("Class XII JEE", "Class XI JEE", "Class X")).toEqual([
    "Class XI JEE",
    "Class XII JEE",
    "Class X",
  ]);
  expect(order("Class XII JEE", "Class XI JEE", "Priority")).toEqual([
    "Priority",
    "Class XII JEE",
    "Class XI JEE",
  ]);
});

test.each([
  ["open", { built: ["10"], isOpen: true, isOnline: false }],
  ["rebuild", { built: ["10"], isOpen: false, isOnline: false }],
  ["fetch", { built: ["101"], isOpen: true, isOnline: true }],
  ["offline", { built: [], isOpen: false, isOnline: false }],
])("a switch is done by the step %s", (step, device) => {
  expect(switchStep("10", device)).toBe(step);
});
