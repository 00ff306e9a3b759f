/*
 * Exercises the test screens in a browser as a student would: start the app, open a screen, tap,
 * and read the page. The device fixture steers the surroundings, switching the network off,
 * forcing a status on a portal path or substituting its answer. Results are read from the page,
 * from CONTROLLER and from the recorded device calls. Such a change has to precede the step whose
 * request it should affect, and since screens load asynchronously, the tests wait for a text or a
 * screen before they go on.
 */
import { describe, expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, showScreen, startApp } from "../../../device/app";
import { collectionsOf, findTest, testsOf } from "../../../device/content/collections";
import { CHAPTER, GROUP, HELD_BACK, SUBJECT, TEST, TEST_ATTEMPTED } from "../../../device/screens/places";
import { sampleCollection, sampleEvent } from "../../../device/screens/tests";
import { shows } from "../../../device/sight";
import { device } from "../../../device/test";
import { ERROR_MESSAGE, INTERNET_ERROR } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { saveRecord } from "../../core/objectstore";
import { openCollection } from "../../core/origin";
import { client, platform } from "../../native";
import { requireCard } from "../../quiz/series/collections/memorycard";
import { TODAYS_TESTS } from "../../quiz/series/list/collection";
import { answerWith, says, tap, tapOnCard, textsOf } from "../../quiz/series/tests.fixture";
import { setProductType } from "../../session/session";
import { handleBackClick } from "../../shell/frame/back/back";
import { handleAndroidNotificationClick } from "../../shell/links/tray";
import { visits } from "../../shell/places/visits";

/**
 * Needed beside GROUP, so that a change of the active group can be told from one that didn't
 * happen.
 */
const OTHER_GROUP = "218151";

/**
 * Calls the handler directly, so these tests begin where a tapped notification reaches the app.
 */
const notify = (action_type: string, action_data: unknown) =>
  handleAndroidNotificationClick({ c_type: "action", action_type, action_data });
const tapTab = (name: string) => page.getByRole("tab", { name }).click();
const titles = () => textsOf(".quiz_name");

/**
 * Waits for "Valid Till", because the tests go on to tap tabs and cards that exist only once the
 * collection has loaded.
 */
async function openSeries(series = "92") {
  await startApp();
  await open("TestSeries", sampleCollection(series));
  await shows("Valid Till");
}

/**
 * The fields reach the sample event, such as the className that marks it as attempted or past.
 */
async function openEvent(nid: string, fields = {}) {
  await startApp();
  await open("PlannerDialog", sampleEvent(nid, fields));
}

async function backTo(screen: Parameters<typeof isOpen>[0]) {
  // Remembers the view itself and not its name, so a return to another screen of the same name is
  // noticed too.
  const left = CONTROLLER.activeView;
  handleBackClick();
  await expect.poll(() => CONTROLLER.activeView !== left).toBe(true);
  await isOpen(screen);
}

describe("the Test tab", () => {
  test.each([
    [401, "You have not bought"],
    [500, ERROR_MESSAGE],
  ])("status %i keeps the student on the subjects", async (status, message) => {
    await startApp();
    // Forced after the start, so that the refusal meets the request of the tab.
    device.portal.force("/api/getalltest_collection", status);
    await tap(/^Test$/);
    await says(message);
    // Besides the screen, the history must hold no trace of the refused tab, and the busy
    // indicator must have ended.
    expect([CONTROLLER.activeViewName, visits.HISTORY, device.isBusy]).toEqual([
      "AllSubjects",
      ["AllSubjects"],
      false,
    ]);
  });

  test("a count that has changed is shown and starts the sync; an empty collection has no row", async () => {
    await startApp();
    const all = collectionsOf(GROUP);
    // The changed counts go into copies, so the original number of the first collection is still
    // there for the expectation below.
    answerWith(
      "/api/getalltest_collection",
      all.map((each) => ({ ...each, quiz_count: 0 })),
    );
    // Counted before the tap, so that syncs already started don't matter and exactly one more is
    // required.
    const syncs = device.calls("startBackGroundJOB").length;
    await tap(/^Test$/);
    await expect.poll(() => textsOf(".test_collection small")).toEqual([`${all[0].quiz_count} Tests`]);
    expect(device.calls("startBackGroundJOB")).toHaveLength(syncs + 1);
  });

  test.each([true, false])(
    "without network the tab lists what the device keeps (started online: %s)",
    async (isOnline) => {
      // In one run the network is lost only after the start, in the other it is missing from the
      // beginning. Both are offline when the tab is tapped.
      await startApp({ prepare: () => device.setOnline(isOnline) });
      device.setOnline(false);
      await tap(/^Test$/);
      await isOpen("TestCollection");
      await tap("Active Tests");
      await says(INTERNET_ERROR);
      await tap("Ok");
      // The refused collection must leave the list standing, so that the kept one can still be
      // opened.
      expect(textsOf(".test_collection")).toHaveLength(1);
      await tap("Weekly Tests");
      await tapTab("Upcoming");
      await shows("Next Mock Exam");
    },
  );

  test("a downloaded test is taken without network, from the tab to its first question", async () => {
    await startApp();
    // getService follows at once, so the service is loaded explicitly instead of by a screen.
    await CONTROLLER.loadServices("Quiz");
    const quiz = CONTROLLER.getService("Quiz");
    const test = quiz.getQuiz("9180004", true);
    // The file is stored with the test's own change stamp. The type check is needed because
    // getQuiz may return something other than a test.
    device.files.put("9180004", typeof test === "object" ? test.changed : "");
    quiz.getSkusForRollNoCapture();
    // Only now does the network go, so everything from the tab to the question must come from the
    // device.
    device.setOnline(false);
    await tap(/^Test$/);
    await tap("Weekly Tests");
    await tapOnCard("Open Paper", "Start Test");
    await isOpen("Certificatequiz");
  });

  test("a link opens its collection at once", async () => {
    await startApp();
    // The id joins the series 92 with the group.
    CONTROLLER.loadView("TestCollection", `92${GROUP}`);
    await isOpen("TestSeries");
    // Back goes to the list of collections, although the link led straight past it.
    await backTo("TestCollection");
  });

  test.each([GROUP, OTHER_GROUP])("a notification opens its collection in group %s", async (group) => {
    await startApp();
    notify("test_collection", `/tests?tcid=92${group}`);
    await shows("Valid Till");
    // Both runs use series 92 and differ in the group alone, so the origin and the active group
    // are checked by id.
    expect(openCollection(CONTROLLER.origin)).toMatchObject({ nid: `92${group}` });
    expect(CONTROLLER.getVariable("activegroupid")).toBe(group);
    await backTo("AllSubjects");
  });

  test("a notification whose collections are refused opens nothing", async () => {
    await startApp();
    // The refusal must be in place before the notification, which triggers the request itself.
    device.portal.force("/api/getalltest_collection", 500);
    notify("test_collection", `/tests?tcid=92${GROUP}`);
    await says(ERROR_MESSAGE);
    expect([CONTROLLER.activeViewName, device.isBusy]).toEqual(["AllSubjects", false]);
  });

  test("a group's tab lists its collections; a refused one leaves the other active", async () => {
    await startApp();
    // Two groups separated by a comma give the tab screen one tab for each.
    CONTROLLER.setVariable("chosenClass", `${GROUP},${OTHER_GROUP}`);
    await tap(/^Test$/);
    await shows("Weekly Tests");
    // With two tabs, the one not selected is the other group, so no name is needed to find it.
    await page.getByRole("tab", { selected: false }).click();
    await shows(collectionsOf(OTHER_GROUP)[0].title);
    // Forced only after the second group has loaded, so that it is the way back to the first that
    // is refused.
    device.portal.force("/api/getalltest_collection", 500);
    await page.getByRole("tab", { selected: false }).click();
    await says(ERROR_MESSAGE);
    // The active group must still match the list in view, not the tab that was refused.
    expect(CONTROLLER.getVariable("activegroupid")).toBe(OTHER_GROUP);
  });

  // Each row gives the card's contents table, its product table and the message, with undefined
  // where the card will do. In the fourth row the collection 5 is among the contents, so the card
  // named for it doesn't matter; in the last the product table names only 6.
  test.each([
    [undefined, undefined, "Please insert SD card and try again"],
    [undefined, {}, "Please insert valid SD card and try again"],
    [{}, { 5: { sdcard: "B" } }, "Please insert SD card B to view this."],
    [{ test_collection: [{ nid: 5 }] }, { 5: { sdcard: "B" } }, undefined],
    [{}, { 6: { sdcard: "B" } }, undefined],
  ])("with the card's tables %j and %j: %s", async (contents, product, message) => {
    await startApp();
    setProductType("offline");
    // JSON.stringify returns undefined for undefined, so the fallback keeps each table a string.
    const tables = {
      "content.toc": JSON.stringify(contents) ?? "",
      "product.toc": JSON.stringify(product) ?? "",
    };
    device.files.insertCard({ tables });
    // The return value and the message must agree: true exactly when nothing is said.
    expect(requireCard({ nid: "5", available_offline: "1" })).toBe(!message);
    if (message) await says(message);
  });
});

describe("a collection", () => {
  test("its schedule ends the indicator of a list that was left while it loaded", async () => {
    await openSeries();
    // Started by hand, in place of a list that is still loading when the student moves on.
    client.showProgressBar("Loading...");
    await open("Syllabus", "Every Sunday at nine.");
    expect(device.isBusy).toBe(false);
  });

  test("loads its tests page by page, each once", async () => {
    await openSeries();
    // The expected titles come from the same content as the portal's answers, narrowed to the
    // tests that are active now.
    const active = testsOf(`92${GROUP}`, Date.now()).filter(({ planned }) => planned === "active");
    // The first page holds six tests; the rest may come only with scrolling.
    expect(titles()).toHaveLength(6);
    await expect
      .poll(() => {
        // Bringing the loader into view asks for the next page, so each poll moves the list one
        // step on. Whole lists are compared, so a test that was loaded twice would fail the check.
        document.querySelector(".loader_wrp")?.scrollIntoView();
        return titles().sort();
      })
      .toEqual(active.map(({ title }) => title).sort());
  });

  test("asks again for counts that didn't come", async () => {
    await startApp();
    device.portal.force("/api/test_collection/getcount", 500);
    await open("TestSeries", sampleCollection("92"));
    // Without a status the path answers normally again, before the retry is tapped.
    device.portal.force("/api/test_collection/getcount");
    await tap("Ok");
    await tap("Try again");
    await shows("Valid Till");
    // A single schedule button shows that the retry didn't draw the page a second time.
    expect(textsOf(".schedule_button")).toHaveLength(1);
  });

  test("a late reply doesn't fill another tab", async () => {
    await openSeries();
    let answer = (_: object) => {};
    // Keeps the callback, which comes as the last argument, instead of calling it. The test
    // thereby decides when the reply arrives.
    const slow = (...values: unknown[]) => (answer = values.at(-1) as typeof answer);
    vi.spyOn(CONTROLLER.getService("Quiz"), "getUpcomingQuizzes").mockImplementationOnce(slow as never);
    await tapTab("Upcoming");
    document.getElementById("missed")?.click();
    await shows("Catch-up Exam");
    // The reply for "Upcoming" comes only after "Missed" has been drawn. Its list is empty, so it
    // would clear the screen if it were applied.
    answer({ quiz: [] });
    expect(titles()).toContain("Catch-up Exam");
  });

  test("comes back on its tab from a question paper and from a report, and leaves no mark behind", async () => {
    await openSeries();
    await tapTab("Missed");
    await tapOnCard("First Mock Exam", "View Question Paper");
    await shows("1. Question Paper in English");
    await backTo("TestSeries");
    // This test is listed under "Missed", so its title shows that the tab was restored and not
    // merely the screen.
    await shows("Catch-up Exam");

    await tapTab("Attempted");
    await tapOnCard("Last Mock Exam", "View Report");
    await shows("Your score");
    await backTo("TestSeries");
    await shows("Last Mock Exam");
    await tap("Learn");
    await isOpen("AllSubjects");
    // Exact equality, so a collection or tab left over in the origin would fail.
    expect(CONTROLLER.origin).toEqual({ from: "AllSubjects" });
  });

  test("a test of today's that was only listed is filed under all of its collections", async () => {
    // Two collection ids in one field, as the download has to pass them on.
    const collections = "92233758,92218151";
    await startApp();
    answerWith("/api/todaystest", [
      { ...findTest("9280001", Date.now()), test_collection_nids: collections },
    ]);
    await open("TestSeries", TODAYS_TESTS);
    await tapOnCard("Mock Exam", "Download");
    await expect.poll(() => JSON.stringify(device.calls("downloadFile"))).toContain("9280001");
    // The closing "&" makes sure that the list ends after the second id and that neither is
    // missing.
    expect(JSON.stringify(device.calls())).toContain(`courseid=${collections}&`);
  });

  test("a failed change to the group of today's test leaves nothing for the next start", async () => {
    await startApp();
    // The test belongs to group 77 alone, so starting it calls for a change of group.
    answerWith("/api/todaystest", [{ ...findTest("9280001", Date.now()), groups: ["77"] }]);
    await open("TestSeries", TODAYS_TESTS);
    const failure = JSON.stringify({ bootstrap_status: "error", bootstrap_message: "No content." });
    // The platform reports a failure at once, so the change of group can't succeed.
    const spy = vi.spyOn(device.platform, "bootstrapUser").mockReturnValue(failure as never);
    // Registered right after the spy, so it is removed even when a later check fails.
    onTestFinished(() => spy.mockRestore());
    await tapOnCard("Mock Exam", "Start Test");
    await says("No content");
    // The test is remembered for the time after the change of group. Left in place, it would be
    // taken up at the next start.
    expect(platform.getProperty("todays_test_object")).toBe("");
  });

  test("with memory cards a package downloads without further questions", async () => {
    await startApp();
    setProductType("offline");
    await open("TestSeries", sampleCollection("91"));
    await tapOnCard("Mock Exam", "Download");
    // The download must begin straight after the tap; no dialog is answered in between.
    await expect.poll(() => JSON.stringify(device.calls("downloadFile"))).toContain("9180001");
  });

  test("a chapter that a notification opens over it is no part of the series", async () => {
    await openSeries();
    notify("course", { courseid: CHAPTER, cat_id: SUBJECT });
    await isOpen("Course");
    // The chapter replaces the origin altogether, so Back and the header no longer refer to the
    // series.
    expect(CONTROLLER.origin).toEqual({ from: "Course" });
  });

  // A foreign page may keep its own origin, a page of the app's origin may not, as it would share
  // the app's storage. The last row writes that origin in capitals and with a user name, so
  // comparing the address as plain text wouldn't be enough.
  test.each([
    ["https://institute.example.com/schedule", true],
    [`${location.origin}/schedule.html`, false],
    [`${location.origin.replace("://", "://student@").toUpperCase()}/schedule.html`, false],
  ])("the schedule %s may keep data of its own: %s", async (address, mayKeep) => {
    await startApp();
    await open("Syllabus", address);
    const sandbox = document.querySelector("iframe")?.sandbox;
    expect(sandbox?.contains("allow-same-origin")).toBe(mayKeep);
    // Holds for both kinds of page: neither may steer the app's window or open new ones.
    expect(sandbox?.value).not.toMatch(/top-navigation|popups/);
  });

  test("a schedule that is no web page is shown as text", async () => {
    await startApp();
    // An address with another scheme must not be loaded into a frame; it appears letter by letter
    // as text.
    await open("Syllabus", "javascript:alert(1)");
    await shows("javascript:alert(1)");
    expect(document.querySelector("#wrapper iframe")).toBeNull();
  });
});

describe("a finished test", () => {
  // In seconds, as the portal gives its times: now plus one day of 86,400 seconds.
  const tomorrow = Math.round(Date.now() / 1000) + 86_400;

  // The fields decide what the report opens: a notice while results are held back, the basic card
  // if that is allowed, the questions of a practice test, or else the full score.
  test.each([
    [{ show_results: tomorrow }, "Results will be announced after"],
    [{ show_results: tomorrow, show_basic_user_stats: "1" }, "Your basic report card"],
    [{ type: "practice" }, "What is the unit of charge?"],
    [{}, "Your score"],
  ])("with %j shows %j, and back leads to the planner", async (fields, text) => {
    await openEvent(TEST_ATTEMPTED, { className: "event-attempted" });
    // Set after the dialog has opened, so only the request made by the tap gets the altered test.
    answerWith("/api/getquizfromid", [{ ...findTest(TEST_ATTEMPTED, Date.now()), ...fields }]);
    await tap("View Report");
    await shows(text);
    await backTo("Planner");
  });

  test("that was begun here and finished on another device shows all figures of the finished attempt", async () => {
    await startApp();
    // An attempt without score or evaluation, as it stands on the device while the portal already
    // has the finished one.
    const begun = { result_id: "temp_1", nid: TEST_ATTEMPTED, is_evaluated: "", score: "" };
    saveRecord("quiz_result", "temp_1", begun);
    // The relation ties the record to its test; the record alone names the test only in its nid.
    platform.addRelation("quiz", TEST_ATTEMPTED, "quiz_result", "temp_1");
    // openEvent won't do here, since it starts the app itself and the record has to be saved
    // between the start and the dialog.
    await open("PlannerDialog", sampleEvent(TEST_ATTEMPTED, { className: "event-attempted" }));
    await tap("View Report");
    await shows("Attempt analysis");
    // Accepts 01 to 09 but not 00, so the figures must come from the finished attempt.
    expect(document.getElementById("id_attempted")?.textContent).toMatch(/0[1-9] Attempted/);
  });

  // Each row brings its own preparation, which runs once the dialog is open, so only the report
  // can fail.
  test.each([
    ["of an unknown type", () => answerWith("/api/getquizfromid", [{ nid: TEST_ATTEMPTED, type: "survey" }])],
    ["whose questions can't be had", () => device.portal.force("/api/getquestionsforquiz", 500)],
  ])("%s leaves the screen as it is", async (_, prepare) => {
    await openEvent(TEST_ATTEMPTED, { className: "event-attempted" });
    prepare();
    await tap("View Report");
    await says(ERROR_MESSAGE);
    expect(titles()).toEqual(["Last Mock Exam"]);
  });

  // In the first row 7.5 of 30 gives 25% and 91.6 becomes 92nd. In the second there is no rank, so
  // the reference rank takes its place, the percentile is withheld and the missing score counts as
  // 0. The last has no figures at all.
  test.each([
    [
      { user_rank: 3, percentile: 91.6, user_score: 7.5, max_score: 30 },
      ["Rank3", "Score7.50/30", "Percentage25%", "Percentile92nd"],
    ],
    [
      { user_rank: "0", reference_rank: 8, percentile: 50, max_score: 10 },
      ["Reference Rank8", "Score0/10", "Percentage0%"],
    ],
    [[], []],
  ])("the score card %j", async (card, figures) => {
    answerWith("test_collection/scorecard", card);
    await showScreen("TestSummary");
    await shows("Attempt analysis");
    // The first entry is the time taken, which comes from the attempt and shows in each case, so
    // it is skipped.
    expect(textsOf(".scorecard dl > div").slice(1)).toEqual(figures);
    // The marks are the third fact and appear only when the card tells a maximum; date and
    // duration are there without it.
    expect(textsOf(".scorecard_facts span")).toHaveLength("max_score" in card ? 3 : 2);
  });

  test("no figure of the score card is cut off when its letters are large", async () => {
    await showScreen("TestSummary");
    await shows("Percentile");
    // Doubles the size that each element really has, since parseFloat drops the "px" of the
    // computed value.
    for (const element of document.querySelectorAll<HTMLElement>(".scorecard :is(dt, dd)"))
      element.style.fontSize = `${2 * Number.parseFloat(getComputedStyle(element).fontSize)}px`;
    const rows = Array.from(document.querySelectorAll(".scorecard dl"));
    // A row whose content is wider than its box would be cut off. The two results stand for the
    // facts and the score.
    expect(rows.map((row) => row.scrollWidth > row.clientWidth)).toEqual([false, false]);
  });

  test("an analysis that didn't come can be asked for again", async () => {
    // Only the comparison is refused. The score card must succeed, or the analysis wouldn't be
    // requested.
    const path = "/api/get/test_collection/comparisonchart";
    device.portal.force(path, 500);
    await showScreen("TestSummary");
    await says(ERROR_MESSAGE);
    device.portal.force(path);
    await tap("Ok");
    await tap("Try again");
    await shows("Pace analysis");
    // The notice has to make way for the charts, not stay beside them.
    expect(document.querySelector(".notice")).toBeNull();
  });

  test.each([
    ["TestSummary", "Physics"],
    ["SubjectAnalysis", "Units and Measurements"],
  ] as const)("without network %s stays in view when %s is tapped", async (screen, part) => {
    await showScreen(screen);
    const row = page.getByRole("button", { name: part });
    // The row has to be there before the network goes, because it is drawn only after the portal's
    // replies.
    await expect.element(row).toBeVisible();
    device.setOnline(false);
    await row.click();
    await says(INTERNET_ERROR);
    await tap("Ok");
    await shows("Attempt analysis");
    // The text alone could belong to another result screen, so the name of the view is checked
    // too.
    expect(CONTROLLER.activeViewName).toBe(screen);
  });

  test("while the portal evaluates, only the student's own figures show", async () => {
    // Status 201 with a message stands for a result that is still being evaluated.
    answerWith("test_collection/scorecard", ["Come back at six."], 201);
    await showScreen("TestSummary");
    await says("Come back at six.");
    expect(textsOf(".sc_user_data_pan")).toEqual(["Come back at six."]);
    // Two headings mean that neither the charts nor the list of subjects were drawn.
    expect(textsOf("#test_analysis_wrapper h2")).toEqual(["Last Mock Exam", "Attempt analysis"]);
  });
});

describe("the planner", () => {
  test("tells a lost network and a failed portal from a week without tests", async () => {
    await startApp();
    device.setOnline(false);
    await open("Planner");
    await shows(INTERNET_ERROR);
    // An empty week has its own message, which would be misleading when the week couldn't be asked
    // for.
    await expect.element(page.getByText("No Tests Found")).not.toBeVisible();
    device.setOnline(true);
    // Forced once the network is back, so this second failure can only be the portal's.
    device.portal.force("/api/getcalendarevents", 500);
    await tap("Try again");
    await shows(ERROR_MESSAGE);
    device.portal.force("/api/getcalendarevents");
    await tap("Try again");
    await shows("Final Rehearsal");
  });

  test("a week lists a test of several days once, and no day on which none begins", async () => {
    // setHours accepts hours beyond the day and rolls over: at(1, 10) is hour 34 of today, so ten
    // tomorrow, and at(-1, 9) is hour -15, so nine yesterday. The division turns milliseconds into
    // seconds.
    const at = (days: number, hour: number) => new Date().setHours(24 * days + hour, 0, 0, 0) / 1000;
    const test = (title: string, quiz_open: number, quiz_close: number) => {
      return { ...findTest("9280001", Date.now()), title, quiz_open, quiz_close };
    };
    await startApp();
    // One test runs since yesterday, one begins tomorrow and one in three days. None begins the
    // day after tomorrow, so that day must be absent.
    answerWith("/api/getcalendarevents", [
      test("Since Yesterday", at(-1, 9), at(5, 21)),
      test("From Tomorrow", at(1, 10), at(5, 21)),
      test("One Day", at(3, 9), at(3, 21)),
    ]);
    await open("Planner");
    await shows("One Day");
    const cells = document.querySelectorAll<HTMLElement>("#calendar tbody tr > *");
    // offsetParent is null for an element that isn't displayed, so hidden cells are dropped, and
    // empty ones with them.
    const seen = Array.from(cells).filter(({ offsetParent, textContent }) => offsetParent && textContent);
    // Matches a heading that ends in a comma and a four-digit year, so the test doesn't depend on
    // today's date.
    const day = expect.stringMatching(/, \d{4}$/);
    // The test that began yesterday stands under today without an hour, while the others have
    // their starting hour before the title. Each appears once, although two of them last until the
    // fifth day.
    expect(seen.map(({ textContent }) => textContent)).toEqual([
      day,
      "Since Yesterday",
      day,
      "10am",
      "From Tomorrow",
      day,
      "9am",
      "One Day",
    ]);
  });

  test("back from the store and from a question paper leads to it", async () => {
    await openEvent("9380004", { subscription: false });
    // With this setting off, the purchase opens a screen of the app, from which Back can be tried.
    window.SETTINGS = { SSO_ECOMMERCE: false };
    await tap("Buy now");
    await isOpen("BuyNow");
    await backTo("Planner");

    await open("PlannerDialog", sampleEvent("9280008", { className: "event-past" }));
    await tap("View Question Paper");
    await tap("Question Paper in English");
    await isOpen("BookItem");
    // The paper steps back to the list of papers first, and only that leads to the planner.
    await backTo("QuestionPapers");
    await shows("1. Question Paper in English");
    await backTo("Planner");
  });

  test("a test that can't begin leads back to it", async () => {
    await openEvent("9180001");
    // The questions are refused, so the test screen opens but can't begin.
    device.portal.force("/api/getquestionsforquiz", 500);
    CONTROLLER.loadView("Certificatequiz", { nid: "9180001" });
    await says(ERROR_MESSAGE);
    await tap("Ok");
    await isOpen("Planner");
  });

  test("a test has its own name in the header when that of its collection doesn't come", async () => {
    // Only the request for the collection fails; the test itself is known, and its title fills the
    // header.
    device.portal.force("/api/gettest_collectionbyid", 500);
    await openEvent("9280001");
    await expect.element(page.getByRole("heading", { name: "Mock Exam", level: 1 })).toBeVisible();
  });

  test("a webinar's link opens in the browser, and the strip above it leads to the planner", async () => {
    await showScreen("PlannerWebinar");
    await page.getByText("www.example.com/live").click();
    expect(JSON.stringify(device.calls("openBrowser"))).toContain('"http://www.example.com/live"');
    // One tap must lead to one call, with no second opening by the link itself.
    expect(device.calls("openBrowser")).toHaveLength(1);
    await tap(/^Planner$/);
    await isOpen("Planner");
  });

  test("back from the schedule shows a subscriber the tests to start", async () => {
    await openEvent("9280001");
    await tap("Test Schedule");
    await isOpen("Syllabus");
    await backTo("TestSeries");
    await shows("Valid Till");
    // A subscriber has access already, so no card may offer the purchase.
    expect(textsOf(".buy_quiz_button")).toEqual([]);
  });
});

test("a chapter's dashboard counts this student's results, and steps back from a review", async () => {
  await showScreen("DashBoardChapter");
  // The month counts from 0, so this is 5 January 2027, in milliseconds. The fields are common to
  // the records below, which override some of them.
  const attempt = { nid: TEST, time_start: new Date(2027, 0, 5).getTime(), is_evaluated: 1 };
  // Only the third record counts for TEST: the first belongs to another user and the second has no
  // evaluation. The fourth is for a test whose results are held back.
  const others = [
    { uid: "someone else", score: 10 },
    { is_evaluated: "", score: "" },
    { score: 66.5 },
    { nid: HELD_BACK, score: 80 },
  ];
  for (const [id, other] of others.entries())
    saveRecord("quiz_result", id + 1, { ...attempt, result_id: id + 1, ...other });
  await open("DashBoardQuiz", CHAPTER);
  const standings = textsOf(".quiz_item small");
  // One attempt is left, and 66.5 is rounded to 67.
  expect(standings[0]).toBe("Total attempts 1 Score 67%");
  // The held-back test counts its attempt but shows a notice in place of its 80.
  expect(standings.at(-1)).toMatch(/^Total attempts 1 Results will be announced after/);
  await page.getByText("Total attempts 1").first().click();
  await shows("Attempt 1 on 05/Jan/2027 with score 67%");
  await tap("Review");
  await tap(/Skipped|Unattempted/);
  await expect.poll(() => document.getElementById("swipe_wrapper")).not.toBeNull();
  await expect.element(page.getByRole("button", { name: "Next" })).toBeVisible();
  // This first step only closes the review and brings back the report, so an element of the report
  // is awaited instead of another screen. The two steps after it change screens.
  handleBackClick();
  await expect.poll(() => document.getElementById("certificate_graph_report")).not.toBeNull();
  await backTo("DashBoardQuiz");
  await backTo("DashBoardChapter");
});
