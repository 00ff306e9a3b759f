import { type App, expect, road } from "./kit";

// What no single case thinks of: a student taps about in an exam while the phone, the network and the clock misbehave.

const TEST = "9182121";
/** Its first questions have options to choose from. */
const CHOICES = 3;
const TAPS = 10;
/** Milliseconds: a finger that comes sooner is taken for a second tap of the last one. */
const BREATH = 350;

/** Always the same numbers, so that a walk which finds a fault can be walked again. */
function dice(seed: number) {
  let state = seed;
  return (sides: number) => {
    state = (state * 48_271) % 2_147_483_647;
    return state % sides;
  };
}

async function openExam(app: App) {
  await app.setOnline(true);
  await app.restart();
  await app.tap(/^Test$/, "Weekly Tests");
  const card = app.page.getByRole("article", { name: "Electric Charges and Fields: Test" });
  await app.tap(card.getByRole("button", { name: "Start Test" }));
}

/** Ends the app between two ticks of its clock, and without a word to the page. */
async function kill({ page }: App) {
  const secondsLeft = async () => Number(await page.locator("[data-time]").getAttribute("data-time"));
  const before = await secondsLeft();
  await expect.poll(secondsLeft).toBeLessThan(before);
  await page.evaluate(() =>
    addEventListener("visibilitychange", (event) => event.stopImmediatePropagation(), { capture: true }),
  );
}

async function leave(app: App) {
  await app.back();
  await app.tap(/^Ok$/);
  await expect(app.text("Weekly Tests")).toBeVisible();
}

road("random taps through an exam lose no answer, and win no second attempt", async (app) => {
  const { page } = app;
  const roll = dice(29);
  /** What was chosen last, by the question's number. */
  const given: Record<string, string[]> = {};
  const number = page.locator(".question_number b");
  const options = page.locator("#quizContainer_wrap .options label");

  const ways = {
    async answer() {
      const count = await options.count();
      if (!count) return;
      const option = options.nth(roll(count));
      await app.tap(option);
      const chosen = page.locator("#quizContainer_wrap .options :checked");
      given[await number.innerText()] = await chosen.evaluateAll((inputs) =>
        inputs.map((input) => (input as HTMLInputElement).value),
      );
    },
    async clear() {
      await app.tap("Clear Response");
      if (await options.count()) given[await number.innerText()] = [];
    },
    mark: () => app.tap("Mark for Review"),
    next: () => app.tap(/^Next$/),
    jump: () => app.tap("All questions", new RegExp(`^Q\\.${1 + roll(CHOICES)}\\b`)),
    network: () => app.setOnline(roll(2) === 0),
    clock: () => app.device((device, hours) => device.setClock(hours * 3_600_000), roll(5) - 2),
  };
  const { answer, next, jump } = ways;
  const steps = [...Object.values(ways), answer, answer, answer, answer, next, jump, jump];

  async function wander() {
    for (let taps = 0; taps < TAPS; taps++) {
      // These lead out of a refusal, and back from the summary behind the last question.
      for (const name of [/^Ok$/, /^All Questions/]) {
        const button = page.getByRole("button", { name });
        if (await button.isVisible()) await app.tap(button);
      }
      await expect(number).toBeVisible();
      await steps[roll(steps.length)]();
      await page.waitForTimeout(BREATH);
    }
  }

  await app.signIn();
  await openExam(app);
  await app.tap("Continue");
  await wander();
  for (const end of [kill, leave]) {
    await end(app);
    await openExam(app);
    await wander();
  }

  await app.setOnline(true);
  await app.tap("All questions", "Submit");
  await app.tap(/^Submit$/, /^Ok$/);
  await expect(app.text("Test submitted successfully!")).toBeVisible();
  /** On the portal, which gets them once it has told what was answered on another device. */
  const arrived = async () => {
    const [attempt, ...others] = await app.device(
      (device, nid) =>
        JSON.parse(device.portal.answer(`/api/getquizresults?quiz_id=${nid}&uid=1001`, "").data),
      TEST,
    );
    expect(others).toEqual([]);
    return Object.fromEntries(
      Object.keys(given).map((number) => [number, attempt[Number(number) - 1]?.question_result.user_answer]),
    );
  };
  await expect.poll(arrived).toEqual(given);
});
