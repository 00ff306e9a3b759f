/*
 * Sends the student from the first screen towards a random aim, then has them tap on whatever is
 * there. The names of the way and the random taps become one list of steps, and after each comes a
 * pause of random length and now and then an interruption. A name that can't be found doesn't end
 * the day, as a random tap takes its place. What chance decides comes from the one object handed
 * in, so a draw added anywhere shifts those after it.
 */
import { errors } from "playwright";
import type { App } from "../kit/app";
import { interruptions } from "./interruptions";
import { unlessLeft } from "./page";
import type { Chance } from "./random";

const CHAPTER = [/^Physics/, "Electric Charges and Fields"];
const LECTURES = {
  "a lecture": [...CHAPTER, /^Coulomb's Law 01:00/],
  "a lecture with breaks": [...CHAPTER, /^Gauss's Law: Solved Examples/],
  "a document": [...CHAPTER, /^Gauss's Law: Summary/],
};

const GENERIC = {
  ...LECTURES,
  "a quiz": [...CHAPTER, "Quizzes", "Start Test", "Continue"],
  "the report of a quiz": [
    ...CHAPTER,
    "Quizzes",
    "Start Test",
    "Continue",
    "All questions",
    "Submit",
    /^Ok$/,
  ],
  "contents of all kinds": [/^Zoology/, "Human Reproduction", /^A Page to Read/],
  "the search": ["Search"],
  "the notifications": [/^Notifications/],
  "the menu": ["More"],
};

/** Ways from the first screen of each build. Where one ends, the student looks around. */
const WAYS = {
  dist: {
    ...LECTURES,
    "a quiz": [...CHAPTER, /^Test/, "Start Test", "Continue"],
    "the report of a quiz": [
      ...CHAPTER,
      /^Test/,
      "Start Test",
      "Continue",
      "All questions",
      "Submit",
      /^Ok$/,
    ],
    "a test": [/^Test$/, "All India Tests", "Start Test"],
    "tests to come": [/^Test$/, "All India Tests", /^Upcoming/],
    "the planner": ["Planner"],
    "the search": [/^Physics/, "Search"],
    "the bookmarks": ["Menu", "Bookmarked Contents"],
    "the dashboard": ["Menu", "My Dashboard"],
    "the forum": ["Ask an expert"],
    "the store": [/^Explore$/],
    "a payment": [
      /^Explore$/,
      /^Buy Medical|^FULL COURSES/,
      /^Medical, Class XII/,
      "ADD TO CART",
      "GO TO CART",
    ],
    "the notifications": ["Notifications"],
    "the subjects' menu": ["Menu"],
    "the chapter's menu": [...CHAPTER, "More"],
  },
  "dist-generic": GENERIC,
  hub: {
    ...Object.fromEntries(Object.entries(GENERIC).map(([aim, way]) => [aim, ["Subjects", ...way]])),
    "a task": ["Subjects", ...CHAPTER, "Tasks", "Watch the first lecture"],
    "an activity": ["My Activities", "Watch the first lecture"],
    "an assignment": ["My Activities", "Field lines"],
    "a test": ["Test Series", "All India Tests", "Start Test"],
    "the progress": ["My Progress"],
    "the forum": ["Ask an Expert"],
    "the blogs": ["Blogs"],
    "a page of the portal": ["Certificates"],
    "the hub's menu": ["Menu"],
    "the hub": [],
  },
};

/** Where a student begins. */
export type Home = keyof typeof WAYS;

/** Somewhere the student goes and then taps on whatever is there, broken off at any moment. */
export async function goOut(app: App, home: Home, chance: Chance) {
  const [aim, way] = chance.pick(Object.entries<(string | RegExp)[]>(WAYS[home]));
  console.log(`To ${aim}`);
  // Functions rather than running taps: each starts only when the loop reaches it. The hub's empty
  // way leaves just the random taps.
  const steps = way.map((name) => () => tapOn(app, name, chance));
  // Adds 0 to 9 taps, as the limit itself is never drawn.
  for (let more = chance.below(10); more > 0; more--) steps.push(() => tapAnywhere(app, chance));
  for (const step of steps) {
    // A tap may open another page while its promise is pending. That error is swallowed here,
    // others end the day.
    await unlessLeft(step());
    // Often before the tap has had its effect.
    await app.page.waitForTimeout(chance.pick([0, 100, 400, 1500]));
    // Of the numbers 0 to 5 only 0 goes on to an interruption, so about one step in six is
    // followed by one.
    if (chance.below(6)) continue;
    const [what, interrupt] = chance.pick(Object.entries(interruptions));
    console.log(`  ${what}`);
    await unlessLeft(interrupt(app, chance));
  }
}

/** An interruption may have led elsewhere. The student then finds something else to do. */
async function tapOn(app: App, name: string | RegExp, chance: Chance) {
  const isHasty = tellTap(name, chance);
  await (isHasty ? app.tapTwice(name) : app.tap(name)).catch((error) => {
    // Only a name that didn't turn up in time is forgiven. Errors of another kind, such as a page
    // that has gone, go on to the caller.
    if (!(error instanceof errors.TimeoutError)) throw error;
    console.log("    which isn't there");
    return tapAnywhere(app, chance);
  });
}

/** True for a finger that taps twice. */
function tellTap(name: string | RegExp, chance: Chance) {
  const isHasty = chance.below(5) === 0;
  console.log(`  ${isHasty ? "taps twice" : "taps"} on ${name}`);
  return isHasty;
}

async function tapAnywhere(app: App, chance: Chance) {
  // The function runs in the page, where the chance object can't follow, so it gets a number that
  // was drawn beforehand.
  const spot = await app.page.evaluate(findControl, chance.next());
  // Without a control no further number is drawn for this step.
  if (!spot) return;
  const isHasty = tellTap(`"${spot.name}"`, chance);
  await app.page.touchscreen.tap(spot.x, spot.y);
  if (isHasty) await app.page.touchscreen.tap(spot.x, spot.y);
  // The tap has put the cursor into a text field, so the keys go there. Other controls are done
  // with the tap.
  if (!spot.isField) return;
  await app.page.keyboard.type("gauss");
  await app.page.keyboard.press("Enter");
}

/** Runs in the page. What ends the session isn't for a day like this. */
function findControl(at: number) {
  // The label wins over the text. Runs of white space become one space, and the name ends after 50
  // characters, which is also all that the filter for signing out gets to see.
  const nameOf = (element: Element) =>
    (element.ariaLabel ?? element.textContent ?? "").trim().replace(/\s+/g, " ").slice(0, 50);
  const controls = [
    ...document.querySelectorAll(
      "a, button, input, label, summary, select, [role=button], [role=option], [onclick]",
    ),
  ].filter(
    (element) =>
      element.checkVisibility() &&
      !element.closest("[inert]") &&
      !/sign ?out|log ?out|reset app/i.test(nameOf(element)),
  );
  // With 7 controls, 0.5 gives 3.5 and so the fourth one. As the number stays below 1, the index
  // can't pass the end, and an empty list gives undefined.
  const control = controls[Math.floor(at * controls.length)];
  if (!control) return undefined;
  // Has to come before measuring: the rectangle is relative to the visible part of the page, as is
  // the tap that uses its middle.
  control.scrollIntoView({ block: "center" });
  const { x, y, width, height } = control.getBoundingClientRect();
  return {
    name: nameOf(control),
    x: x + width / 2,
    y: y + height / 2,
    isField: control.matches("input:not([type=radio], [type=checkbox], [type=range])"),
  };
}
