/*
 * Runs controllers on small made-up screens and checks in which order they draw, which one is
 * active, and what ends when another takes over: listeners, timers, layers and progress
 * indicators. Screens built on the common test class write a line into a shared log, emptied
 * before each test. The open helper puts its new controller into a shared variable, which the
 * screens and the checks read. Loading is asynchronous, so the tests wait for a screen to become
 * active before they look at the outcome.
 */
import { html } from "lit-html";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { device, expectError } from "../../device/test";
import { client } from "../native";
import { Controller } from "./controller";
import { closeDialog, corvane_dialog_show, openChoices, openLayer } from "./dialogs";
import { beginApproach, PAGE_LIFE, whenSettled } from "./life/life";
import { showProgress } from "./life/progress";
import { View } from "./view";

const log: string[] = [];
let controller: Controller;

/**
 * Logs its parameters and what the controller says while it draws. B drawn after A gives "B() over
 * A, target B", as activeViewName changes only after render has returned, while targetViewname is
 * set before it.
 */
class Screen extends View {
  key = "";
  override render(...params: unknown[]): void {
    log.push(
      `${this.key}(${params}) over ${controller.activeViewName ?? "nothing"}, target ${controller.targetViewname}`,
    );
  }
}

/** Screens by any key: the rules don't depend on the app's table. */
function open(screens: Record<string, () => Promise<new () => View>>) {
  // The entries name no services and the new controller gets no safeguards, so no sign-in is asked
  // for and a failed screen puts nothing in its place.
  const table = Object.fromEntries(Object.entries(screens).map(([key, load]) => [key, { load }]));
  controller = new Controller();
  controller.loadConfig({}, table);
  const loose = controller as unknown as {
    loadView(key: string, ...params: unknown[]): void;
    loadChildView(key: string, use: (view: Screen) => void): void;
    getView(key: string): Screen;
  };
  // Tests take these functions out of the object, so they call through the controller; its bare
  // methods would lose their this.
  return {
    loadView: (key: string, ...params: unknown[]) => loose.loadView(key, ...params),
    loadChildView: (key: string, use: (view: Screen) => void) => loose.loadChildView(key, use),
    getView: (key: string) => loose.getView(key),
  };
}

const screen = (key: string, Base = Screen) =>
  class extends Base {
    override key = key;
  };
const at = async (Class: new () => View) => Class;
/**
 * The name is set after render has been called, so once it matches, the screen's synchronous
 * drawing is done.
 */
const active = (key: string) => expect.poll(() => controller.activeViewName).toBe(key);

beforeEach(() => {
  log.length = 0;
});
afterEach(() => vi.restoreAllMocks());

test("a screen draws after the caller's code, knows the one it came from, and becomes active once drawn", async () => {
  const { loadView } = open({ A: () => at(screen("A")), B: () => at(screen("B")) });
  loadView("A", 1, "x");
  // Loading waits for a timeout even when the class is there at once, so this entry comes before
  // A's.
  log.push("caller goes on");
  await active("A");
  loadView("B");
  await active("B");
  expect(log).toEqual(["caller goes on", "A(1,x) over nothing, target A", "B() over A, target B"]);
});

test("screens asked for inside a render draw after it in that order, each where the student was then", async () => {
  // Slow's module takes 30 ms and Fast's none, yet Slow draws first, because an opening waits for
  // the one before it.
  const slow = new Promise<void>((done) => setTimeout(done, 30));
  const Outer = class extends screen("Outer") {
    override render(): void {
      loadView("Slow");
      loadView("Fast");
      // This still counts for both screens asked for above: where the student is gets noted in a
      // microtask, after this render has run to its end.
      controller.enter({ catid: "asked for" });
      super.render();
    }
  };
  const Slow = class extends screen("Slow") {
    override render(): void {
      super.render();
      controller.enter({ catid: "its own" });
    }
  };
  const { loadView } = open({
    Outer: () => at(Outer),
    Slow: async () => slow.then(() => Slow),
    Fast: () => at(screen("Fast")),
  });
  loadView("Outer");
  await active("Fast");
  // Slow has set "its own" by now. As it became active after Fast was asked for, Fast's opening
  // restores the place noted then.
  expect(controller.place.catid).toBe("asked for");
  expect(log.map((line) => line.split("(")[0])).toEqual(["Outer", "Slow", "Fast"]);
});

test("a screen that is asked for again while it loads opens once, and draws anew when it asks for itself", async () => {
  let draws = 0;
  const A = class extends screen("A") {
    override render(...params: unknown[]): void {
      super.render(...params);
      if (++draws === 1) loadView("A", 1);
    }
  };
  const { loadView } = open({ A: () => at(A), B: () => at(screen("B")) });
  // A repeat is dropped only if it equals the last request. So the second A(1) and the second B
  // go, while the last A(2) stays, as B came in between.
  for (const [key, param] of [["A", 1], ["A", 1], ["A", 2], ["B"], ["B"], ["A", 2]] as const)
    loadView(key, param);
  await new Promise<void>(whenSettled);
  // The final A(1) is the one A asks for in its first draw. The last request was then A(2), so it
  // isn't taken for a repeat, and it queues behind the others.
  expect(log.map((line) => line.split(" ")[0])).toEqual(["A(1)", "A(2)", "B()", "A(2)", "A(1)"]);
});

test("an unknown key or a failing render is logged, opens nothing and frees the student", async () => {
  expectError("Unknown is not in the table");
  expectError("Exception thrown while loading the view no data");
  const Broken = class extends View {
    override render(): void {
      throw new Error("no data");
    }
  };
  const { loadView } = open({ A: () => at(screen("A")), Broken: () => at(Broken) });
  loadView("A");
  await active("A");
  // Something is in progress before the failures, so that the false at the end shows it was ended.
  showProgress();
  loadView("Unknown");
  loadView("Broken");
  await new Promise<void>(whenSettled);
  expect([controller.activeViewName, device.isBusy]).toEqual(["A", false]);
});

test("what a screen has started ends when another takes over, not when one opens inside it", async () => {
  const Inside = class extends screen("Inside") {
    override get staysWithin() {
      return true;
    }
  };
  const { loadView } = open({ A: () => at(screen("A")), Inside: () => at(Inside), B: () => at(screen("B")) });
  const heard = vi.fn();
  loadView("A");
  await active("A");
  // Three ways for a screen to be called later: by an event, a timer or an answer. All are bound
  // to A and should fall silent with it.
  const first = controller.activeView as unknown as {
    listen(target: Window, type: string, run: () => void): void;
    after(milliseconds: number, run: () => void): void;
    reply(run: () => void): () => void;
  };
  first.listen(window, "resize", heard);
  const answer = first.reply(heard);

  loadView("Inside");
  await active("Inside");
  window.dispatchEvent(new Event("resize"));
  answer();
  // One call from the resize and one from the answer: Inside stays within A, so A's life goes on
  // beneath it.
  expect(heard).toHaveBeenCalledTimes(2);

  // Faked before the timer is set, so that its 500 ms can be run through without waiting.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  first.after(500, heard);
  loadView("B");
  await active("B");
  window.dispatchEvent(new Event("resize"));
  answer();
  vi.advanceTimersByTime(500);
  // Still two: B has ended A's life, and with it the listener, the answer and the timer.
  expect(heard).toHaveBeenCalledTimes(2);
});

test("child views are new each time and never active; a kept one stays the same", async () => {
  const { loadView, loadChildView, getView } = open({
    A: () => at(screen("A")),
    Child: () => at(screen("Child")),
  });
  loadView("A");
  await active("A");
  const children: Screen[] = [];
  loadChildView("Child", (child) => children.push(child));
  loadChildView("Child", (child) => children.push(child));
  // Nothing is handed over before the caller's code has returned.
  expect(children).toEqual([]);
  await expect.poll(() => children).toHaveLength(2);
  expect(children[0]).not.toBe(children[1]);
  // This call gives its object at once, so it comes after Child's code has loaded.
  expect(getView("Child")).toBe(getView("Child"));
  expect(controller.activeViewName).toBe("A");
  // The one line is A's; the child views and the kept one were never drawn.
  expect(log).toHaveLength(1);
});

test("a failing part of a screen leaves the rest standing", async () => {
  expectError("broken");
  const Parts = class extends View {
    override render(): void {
      this.first();
      this.second();
    }
    /**
     * The error must not get out of this call, or render would stop here and the second part would
     * be missing.
     */
    first(): void {
      throw new Error("broken");
    }
    second(): void {
      this.renderTemplate(html`<p>second</p>`, document.body);
    }
  };
  const { loadView } = open({ Parts: () => at(Parts) });
  loadView("Parts");
  await active("Parts");
  expect(document.body.textContent).toBe("second");
});

test("the active group is kept as a preference, other variables only in memory", () => {
  controller = new Controller();
  controller.setVariable("activegroupid", "7");
  controller.setVariable("activecatid", "8");
  expect(controller.getVariable("activecatid")).toBe("8");
  expect(controller.getVariable("activetid")).toBeUndefined();
  expect(device.platform.getPreference("activegroupid")).toBe("7");
  // Two variables were set but one preference was written, the group's.
  expect(device.calls("setPreference")).toHaveLength(1);
});

test("what lies over a screen ends with it, but not a message or what names a longer life", async () => {
  const Inside = class extends screen("Inside") {
    override get staysWithin() {
      return true;
    }
  };
  const { loadView } = open({
    A: () => at(screen("A")),
    Inside: () => at(Inside),
    B: () => at(screen("B")),
  });
  const layers = () =>
    Array.from(document.querySelectorAll("[role=dialog]"), ({ textContent }) => textContent);
  // Given the page's life, this layer isn't tied to a screen and outlasts both A and B.
  openLayer({ "aria-label": "Block" }, html`Blocked`, PAGE_LIFE);
  loadView("A");
  await active("A");
  openLayer({ "aria-label": "Menu" }, html`Menu`);
  openChoices("Submit?", { Yes: () => {} });
  loadView("Inside");
  await active("Inside");
  // Inside takes nothing over, so A's menu and question stay. A question's text is followed by
  // that of its buttons.
  expect(layers()).toEqual(["Blocked", "Menu", "Submit?Yes"]);

  corvane_dialog_show("Submitted");
  loadView("B");
  await active("B");
  // B ends A and with it the menu and the question; the message and the page's layer remain.
  expect(layers()).toEqual(["Blocked", "SubmittedOk"]);
  closeDialog();
});

test("a screen's progress indicator ends with it, and the next one's own stays", async () => {
  class Waiting extends View {
    override render = () => void showProgress("Waiting");
  }
  // Holds the function that delivers Slow's module, so the test decides when loading ends.
  let arrive = (_: typeof Screen) => {};
  const { loadView } = open({
    Plain: () => at(screen("Plain")),
    Waiting: () => at(Waiting),
    Slow: () => new Promise((load) => (arrive = load)),
  });
  // The page before may have left it open.
  client.showProgressBar("Loading...");
  loadView("Plain");
  await active("Plain");
  expect(device.isBusy).toBe(false);

  const leave = () => {
    // This hold ends as leave returns, while Slow is still loading. The indicator must stay on
    // until Slow has arrived.
    using _loading = showProgress();
    loadView("Slow");
  };
  leave();
  // Time enough for an indicator that ended too early to show up as not busy.
  await new Promise((done) => setTimeout(done, 20));
  expect([device.isBusy, controller.activeViewName]).toEqual([true, "Plain"]);
  arrive(screen("Slow"));
  await active("Slow");
  expect(device.isBusy).toBe(false);

  loadView("Waiting");
  await active("Waiting");
  expect(device.isBusy).toBe(true);
  // A lecture does this: it ends before the device turns back.
  controller.activeView?.end();
  // Started after the active screen's life has ended; opening the next screen must close it all
  // the same.
  showProgress();
  loadView("Plain");
  await active("Plain");
  expect(device.isBusy).toBe(false);
});

// Work shows its text while it runs and lets go when it ends, also by an error.
test("work within work keeps the indicator, whatever comes of it; a question takes it away", async () => {
  const shown = vi.spyOn(device.client, "showProgressBar");
  const work = async (text: string, run: () => unknown) => {
    using _loading = showProgress(text);
    await run();
  };
  await work("Outer", async () => {
    await expect(work("Inner", () => Promise.reject(new Error("lost")))).rejects.toThrow("lost");
    // Inner has failed and let go, so the text of the work around it is shown again.
    expect([shown.mock.lastCall, device.isBusy]).toEqual([["Outer"], true]);
    openChoices("Go on?", { Yes: () => {} });
    // The question hides the indicator although Outer is still running; new work inside it shows
    // it again.
    expect(device.isBusy).toBe(false);
    await work("More", () => expect(device.isBusy).toBe(true));
  });
  expect(device.isBusy).toBe(false);
  closeDialog();
});

// An approach isn't tied to one controller, so the second row ends it through a new one. There is
// no wait before the last check, because the approach ends within the call itself.
test.each([
  ["presses back", () => controller.onBack()],
  ["opens another screen", () => open({ A: () => at(screen("A")) }).loadView("A")],
  ["opens something that takes a while too", () => beginApproach()],
])("what is on its way to open a screen ends when the student %s", (_, doSomethingElse) => {
  const approach = beginApproach();
  expect(approach.aborted).toBe(false);
  doSomethingElse();
  expect(approach.aborted).toBe(true);
});
