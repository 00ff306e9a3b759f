/*
 * Pins down the rules behind the test screens in tables of input and expected result: which
 * collections are shown, what a listed test offers, when a start is refused, and how the analyses
 * turn raw figures into text, shares and colours. The records are built by the services' own
 * functions from a few fields, so each row states only what its rule depends on. The functions
 * under test are called directly, without drawing a screen.
 */
import { describe, expect, test } from "vitest";
import {
  DEVICE_DATE_TIME_ERROR,
  FORCE_ONLINE_QUIZ_MESSAGE,
  FORCE_ONLINE_START_MESSAGE,
  QUIZ_END_DATE_ERROR_MESSAGE,
} from "../../config/messages";
import { reportOf, right, unseen, wrong } from "../../quiz/report/reports.fixture";
import { collectionsOfStream, getTestCollectionsToDisplay } from "../../quiz/series/collections/selection";
import { formatQuizDetails, offerOf } from "../../quiz/series/list/offer";
import { papersOf } from "../../quiz/series/list/papers";
import { pdfAddress } from "../../quiz/series/list/schedule";
import { offlineRefusal, scheduleRefusal } from "../../quiz/series/start/rules";
import { Quiz } from "../../services/catalogue/quiz";
import { Levels, Performance, QuestionChapters } from "../../services/quiz/analysis";
import { TestCollection } from "../../services/quiz/collection";
import {
  bandColour,
  getTimeInHHMMSS,
  getTimeToDisplay,
  manageDifficultyAnalysisData,
  managePerformanceAnalysisData,
  manageQuizChaptersData,
  percentage,
} from "./summary/figures";

/**
 * The fields come after the nid, so a row could replace it. The cast lets the rows use the result
 * without checking that a record came back.
 */
const quiz = (fields: object) => Quiz({ nid: "7", ...fields }) as Quiz;
const collection = (nid: string, fields: object) => TestCollection({ nid, ...fields }) as TestCollection;

describe("collections", () => {
  // The collection "online" is in no expected result, even when bought, as it is not available
  // offline. "hidden" appears only once it is bought.
  const kept = [
    collection("free", { available_offline: "1", visibility: "2" }),
    collection("hidden", { available_offline: "1", visibility: "1" }),
    collection("all", { available_offline: "1", visibility: "0", subscription: "1" }),
    collection("online", { available_offline: "0", visibility: "0" }),
  ];

  test.each([
    [[], "all:0,free:0"],
    [["online"], "all:0,free:0"],
    [["hidden"], "hidden:1,all:0"],
    [["free", "all"], "all:1,free:1"],
  ])("without network, who has bought %j sees %s", (bought, seen) => {
    // Each expected entry is nid and subscription. "all" is kept with subscription "1" but shows 0
    // unless it was bought, so the list of purchases decides and not the stored value. In the
    // third row "free" drops out beside a purchase that is shown; in the second the purchase
    // cannot be shown, and "free" stays.
    const shown = getTestCollectionsToDisplay(kept, bought);
    expect(shown.map(({ nid, subscription }) => `${nid}:${subscription}`).join()).toBe(seen);
  });

  test.each([
    ["JEE Main & Adv 2027", "Class XI", "2"],
    ["", "Class XI Main & Adv", "2"],
    ["JEE Main", "Class XI Main & Adv", "1,2"],
    ["", "Class XI", "1,2"],
  ])("product %j and group %j leave %s", (product, group, left) => {
    // The product outranks the group: "JEE Main" keeps both collections although the group names
    // Main & Adv. With an empty product the group decides, and the second row leaves only
    // collection 2.
    const all = [collection("1", { title: "Main" }), collection("2", { title: "Main & Adv", product })];
    expect(String(collectionsOfStream(all, [group]).map(({ nid }) => nid))).toBe(left);
  });
});

describe("a listed test", () => {
  test.each([
    ["active", true, {}, false, "start", true],
    ["active", false, { price: "Free" }, false, "start", true],
    ["active", false, {}, false, "buy", false],
    ["upcoming", true, {}, false, undefined, true],
    ["attempted", false, {}, false, "report", false],
    ["missed", true, { attempt_expired_quiz: "1" }, false, "start", true],
    ["missed", true, {}, false, "paper", false],
    ["missed", true, {}, true, "start", true],
    ["missed", false, { attempt_expired_quiz: "1" }, false, "buy", false],
  ] as const)(
    "%s, bought %s, %j, unfinished %s: %s",
    (state, isBought, fields, isUnfinished, action, download) => {
      // The seventh and eighth rows differ only in the unfinished answers, which turn the paper
      // into a start with a download. The last row shows that leave to attempt late does not help
      // without the purchase.
      const offer = offerOf(quiz(fields), state, isBought, () => isUnfinished);
      expect([offer.action, offer.download]).toEqual([action, download]);
    },
  );

  test("names the subjects that the device knows, in its own order", () => {
    const subjects = [
      { tid: "12", title: "Botany" },
      { tid: "11", title: "Physics" },
    ];
    // Subject 99 is unknown to the device and is left out. Physics comes before Botany because the
    // quiz lists 11 before 12, although the device's list has them the other way round.
    expect(formatQuizDetails(quiz({ subject: [99, 11, 12], quiz_always: "1" }), subjects)).toMatchObject({
      subjectstitles: "Physics , Botany",
      valid_till: "Open",
    });
    // A closing time of 0 means no end, even without quiz_always.
    expect(formatQuizDetails(quiz({ quiz_close: 0 }), subjects).valid_till).toBe("Open");
  });

  test("has a paper only for the languages that name one", () => {
    const papers = papersOf(quiz({ language: [1, 2, 3], question_papers: { 1: null, 2: 20, 3: 30 } }), [
      { tid: "2", name: "Hindi" },
    ]);
    // Language 1 has null for a paper and gives no entry. Language 3 has a paper but no known
    // name, so it gets the general wording instead of being dropped. The numeric ids come back as
    // strings.
    expect(papers).toEqual([
      { lang: "Hindi", bookid: "20" },
      { lang: "another language", bookid: "30" },
    ]);
  });

  test.each([
    ["https://a.in/x+y.PDF", "https://a.in/x%2By.PDF"],
    ["https://a.in/x y.pdf", "https://a.in/x%20y.pdf"],
    ["https://a.in/x%20y.pdf", "https://a.in/x%20y.pdf"],
    ["https://a.in/schedule", undefined],
    ["intent://x.pdf", undefined],
  ])("the schedule %s goes to the browser as %s", (syllabus, address) => {
    // A space is encoded once: an address that already holds %20 does not become %2520. A literal
    // plus turns into %2B, and the ending is recognised in capitals too.
    expect(pdfAddress(syllabus)).toBe(address);
  });
});

// Both bounds belong to the open time: at second 100 a test that opens and closes at 100 may
// start, while opening at 101 or closing at 99 refuses. Late attempts lift the end, and
// quiz_always lifts the beginning.
describe("the start", () => {
  test.each([
    [{ quiz_open: 101 }, DEVICE_DATE_TIME_ERROR],
    [{ quiz_open: 100, quiz_close: 100 }, undefined],
    [{ quiz_close: 99 }, QUIZ_END_DATE_ERROR_MESSAGE],
    [{ quiz_close: 99, attempt_expired_quiz: "1" }, undefined],
    [{ quiz_open: 101, quiz_always: "1" }, undefined],
    [{}, undefined],
  ])("at second 100 of %j", (fields, refusal) => expect(scheduleRefusal(quiz(fields), 100)).toBe(refusal));

  // Leave for offline attempts is not enough by itself: the second row has it and is still
  // refused. Template "2" gets the start message without that leave, where template "1" gets the
  // quiz message.
  test.each([
    [{ allow_offline_attempts: "1", quiz_always: "1" }, undefined],
    [{ allow_offline_attempts: "1", quiz_template: "1" }, FORCE_ONLINE_START_MESSAGE],
    [{ quiz_template: "2" }, FORCE_ONLINE_START_MESSAGE],
    [{ quiz_template: "1" }, FORCE_ONLINE_QUIZ_MESSAGE],
    [{ quiz_always: "1" }, FORCE_ONLINE_QUIZ_MESSAGE],
  ])("without network of %j", (fields, refusal) => expect(offlineRefusal(quiz(fields))).toBe(refusal));
});

describe("the analyses", () => {
  test("figures in words", () => {
    // Seconds are dropped once there are hours: 3905 is 3600 + 300 + 5 and reads 01h 05m. Below an
    // hour they stay, so 309 is 5 times 60 plus 9.
    expect([3905, 3600, 309, 60, 5].map(getTimeInHHMMSS)).toEqual([
      "01h 05m",
      "01h 00m",
      "05m 09s",
      "01m 00s",
      "05s",
    ]);
    // Months count from 0, so 2 is March. The same moment in milliseconds and in seconds must give
    // the same date.
    const noon = new Date(2021, 2, 5, 12).getTime();
    expect([noon, noon / 1000].map(getTimeToDisplay)).toEqual(["5 Mar '21", "5 Mar '21"]);
    // 1 of 8 is 12.5 and rounds up to 13, a negative share is held at 0, and a share of nothing is
    // undefined rather than 0.
    expect([percentage(1, 8), percentage(-4, 8), percentage(0, 0)]).toEqual([13, 0, undefined]);
    // The lower edge belongs to its band: 80 is still green and 40 still orange.
    expect([80, 79, 40, 39].map(bandColour)).toEqual(["#7dd321", "#Fb9025", "#Fb9025", "#d0011b"]);
  });

  test("a comparison without a topper has two series, as shares", () => {
    const user = { score: "7.5", accuracy: 50, timetaken: 90, pace: 12 };
    const charts = managePerformanceAnalysisData(Performance({ user, average: {} }) as Performance, 30, 0);
    // The score is drawn as a share of the maximum, 7.5 of 30 being 25, while the text beside it
    // keeps the marks. The empty average gives zeros instead of leaving its series out.
    expect(charts?.performance.series).toMatchObject([
      { label: "You", data: [25, 50, 100], texts: ["7.50", "50%", "01m 30s"] },
      { label: "Avg", data: [0, 0, 0] },
    ]);
    expect(charts?.pace.series[0].texts).toEqual(["12s", "0s"]);
  });

  test("a level fills its column in any case", () => {
    const levels =
      Levels([
        { level: "MEDIUM", correct_questions: 3 },
        { level: "odd", correct_questions: 9 },
      ]) ?? [];
    // "MEDIUM" lands in the middle column despite its capitals. The level "odd" has no column, and
    // its 9 questions appear nowhere.
    expect(manageDifficultyAnalysisData(levels).series[2].data).toEqual([0, 3, 0]);
  });

  test("a question counts for each of its chapters and topics", () => {
    const optics = (topic: object) => ({ 100: { title: "Optics", topic } });
    const reply = QuestionChapters({
      1: { chapter: [optics({ 5: { title: "Lenses" } }), { 20: { title: "Waves" } }] },
      2: { chapter: [optics({ 5: { title: "Lenses" }, 4: { title: "Mirrors" } })] },
    }) as QuestionChapters;
    // Question 1 counts in both Waves and Optics, and question 3, which the reply does not
    // mention, in neither. One right and one wrong answer give Optics 38 and not 50, so the share
    // is no plain count of right answers. Mirrors has only the wrong one and stops at 0. The order
    // follows the ids, 20 before 100 and 4 before 5.
    expect(manageQuizChaptersData(reportOf([right(), wrong(), unseen()]).questions, reply)).toMatchObject([
      { title: "Waves", percentage: 100, questions: ["1"], topics: [] },
      {
        title: "Optics",
        percentage: 38,
        questions: ["1", "2"],
        topics: [
          { title: "Mirrors", percentage: 0 },
          { title: "Lenses", percentage: 38 },
        ],
      },
    ]);
  });
});
