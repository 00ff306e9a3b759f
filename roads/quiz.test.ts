/*
 * Takes quizzes and exams while the app is restarted, cut off from the network or switched to
 * another language, and compares what is on screen with what is stored. Opening a test here begins
 * with a restart, so the same helper that starts a quiz also ends the app in the middle of it and
 * resumes. The stored attempts are read from the device as JSON, and their questions are looked up
 * by position, counted from zero: Q.5 is position 4.
 */
import { type App, expect, road } from "./kit";

async function openTest(app: App, title: string) {
  await app.restart();
  await app.tap("Physics", "Electric Charges and Fields");
  await app.tap(app.page.getByRole("tab", { name: "Test" }));
  await app.tap(
    app.page.getByRole("listitem").filter({ hasText: title }).getByRole("button", { name: "Start Test" }),
  );
}

/**
 * Exact, because a short option such as "2" would otherwise also match longer texts that contain
 * it.
 */
const choose = (app: App, option: string) => app.tap(app.page.getByText(option, { exact: true }));

const storedAttempts = (app: App) =>
  app.device((device) => JSON.parse(device.store.getObjectsOfType("quiz_result")).quiz_result);

for (const size of ["phone", "tablet"] as const) {
  road(
    `a practice quiz on a ${size}, from the chapter's list to its report`,
    async (app) => {
      await app.signIn();
      await openTest(app, "Every Kind of Question");
      await app.tap("Continue");
      await choose(app, "20 m");
      await app.tap("Next");

      // Restarts in the middle of the quiz. The second question must come up by itself, which
      // shows that the first was kept as answered.
      await openTest(app, "Every Kind of Question");
      await expect(app.text("Which of these have the unit of energy?")).toBeVisible();
      await app.tap("All questions", /^Q\.3$/);
      await choose(app, "True");
      await app.tap("Next", "All questions", "Submit", /^Ok$/);
      await expect(app.page.locator(".question_report").first()).toContainText("A stone falls from rest");
      const [attempt] = await storedAttempts(app);
      // Position 0 was answered before the restart and position 2 after it; both must count as
      // correct in the one stored attempt.
      expect([0, 2].map((position) => attempt[position].question_result.is_correct)).toEqual([1, 1]);
      await app.back();
      await expect(app.text("Every Kind of Question")).toBeVisible();
    },
    { size },
  );
}

road("an exam loses no answer and gains no time, wherever the app is ended", async (app) => {
  const EXAM = "Mock Exam in Two Languages";
  const secondsLeft = async () => Number(await app.page.locator("[data-time]").getAttribute("data-time"));
  const answers = async () => {
    const [attempt] = await storedAttempts(app);
    // Gives the positions, out of the four this road answers, that are stored as correct. A
    // question with no entry yet is left out rather than raising an error.
    return [0, 1, 4, 6].filter((position) => attempt[position]?.question_result.is_correct);
  };

  /** The page ends between two ticks, without a word; what the store then knows is what the last one showed. */
  async function endAndResume(saved: number[]) {
    const before = await secondsLeft();
    await expect.poll(secondsLeft).toBeLessThan(before);
    await app.page.evaluate(() => {
      // Caught on the window in the capture phase, the event is stopped before listeners further
      // down hear of it, so a save made on hiding cannot help the app here.
      addEventListener("visibilitychange", (event) => event.stopImmediatePropagation(), { capture: true });
      // The element is looked up now and read at pagehide, which gives the time shown last, even
      // if more ticks pass before the restart.
      const clock = document.querySelector("[data-time]");
      addEventListener("pagehide", () =>
        sessionStorage.setItem("left", `${clock?.getAttribute("data-time")}`),
      );
    });
    await openTest(app, EXAM);
    await expect(app.page.locator("[data-time]")).toBeAttached();
    // The stored time must equal the last one shown: a higher value would give the student time
    // back, a lower one would take some away.
    const [{ time_left }] = await storedAttempts(app);
    expect(time_left).toBe(Number(await app.page.evaluate(() => sessionStorage.getItem("left"))));
    expect(await answers()).toEqual(saved);
  }

  await app.signIn();
  // Puts the exam on the device in advance, since the app is restarted without network further
  // down.
  await app.device((device) => device.files.put("86121", "1735689600"));
  await openTest(app, EXAM);
  await app.page.getByLabel("Choose the default language").selectOption("843");
  await app.tap("Continue");
  await choose(app, "coulomb");
  await app.tap("Next");
  await endAndResume([0]);

  await choose(app, "True");
  await app.tap("All questions", /^Q\.5/, "All questions");
  await endAndResume([0, 1]);

  await app.setOnline(false);
  await choose(app, "2");
  await endAndResume([0, 1, 4]);
  // From position 4, where the app has resumed, two steps lead to position 6.
  await app.tap("Next", "Next");
  await choose(app, "False");
  await app.tap("Next");
  await expect(app.text("Answered (4)")).toBeVisible();
  await endAndResume([0, 1, 4, 6]);

  await app.tap("Submit", /^Ok$/);
  await app.restart();
  // Four correct answers bring 16 of 28 marks, and the score is the percentage, about 57.14.
  expect(await storedAttempts(app)).toMatchObject([{ is_evaluated: 1, score: (16 * 100) / 28 }]);
  await app.setOnline(true);
  // Asks the portal itself, with the uid from the stored attempt, whether the result has arrived.
  // There is_evaluated is the text "1", while the device keeps the number 1.
  const uploaded = await app.device(
    (device, { uid }) => device.portal.answer(`/api/getquizresults?quiz_id=86121&uid=${uid}`, undefined).data,
    (await storedAttempts(app))[0],
  );
  expect(JSON.parse(uploaded)).toMatchObject([{ is_evaluated: "1", score: (16 * 100) / 28 }]);
});

road("without network a quiz has its formulas, and an exam changes to Hindi with its answer", async (app) => {
  await app.signIn();
  // Both quizzes must be on the device before the network goes, as they are opened without it.
  await app.device(
    (device, nids) => nids?.map((nid) => device.files.put(nid, "1735689600")),
    ["83121", "86121"],
  );
  // The list learns how many questions each quiz has.
  await app.tap("Physics", "Electric Charges and Fields");
  await app.tap(app.page.getByRole("tab", { name: "Test" }));
  await expect(app.button("Start Test")).toBeVisible();
  await app.setOnline(false);
  await openTest(app, "Every Kind of Question");
  await app.tap("Continue");
  await expect(app.page.locator("#questionTitle mjx-container")).toBeVisible();

  await openTest(app, "Mock Exam in Two Languages");
  await app.page.getByLabel("Choose the default language").selectOption("843");
  await app.tap("Continue");
  await choose(app, "coulomb");
  await app.page.getByLabel("Language").selectOption("844");
  // The option chosen in the first language must still be checked under its Hindi label.
  await expect(app.page.getByLabel("कूलॉम")).toBeChecked();
});
