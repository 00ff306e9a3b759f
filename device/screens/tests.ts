/*
 * Samples for the test series, the planner and the analysis of a taken exam. Collections and
 * events are taken from the portal's content and passed through the app's own record types, so the
 * screens get them in the form they expect. The analysis screens share one report, made at load.
 */
import type { seriesScreens } from "../../src/quiz/series/screens";
import type { testsScreens } from "../../src/screens/tests/screens";
import { CalendarEvent, TestCollection } from "../../src/services/quiz/collection";
import { findCollection, findTest } from "../content/collections";
import { CHAPTER, GROUP, SUBJECT, TEST_ATTEMPTED } from "./places";
import { sampleResult } from "./reports";
import type { Samples } from "./sample";

/** A collection of the sample group, by the key of its series. */
export const sampleCollection = (key: string) =>
  TestCollection(findCollection(key + GROUP)) as TestCollection;

/** A test as the planner has it, with those of its fields changed. */
export const sampleEvent = (nid: string, fields: object = {}) =>
  CalendarEvent({
    ...findTest(nid, Date.now()),
    className: "event-active",
    test_collection: nid.slice(0, 2) + GROUP,
    subscription: true,
    ...fields,
  }) as CalendarEvent;

/**
 * The key is put before the group's id, which makes "92233758".
 */
const online = sampleCollection("92");
const quizreport = sampleResult();
const subject = { nid: SUBJECT, tid: SUBJECT, title: "Physics" };
/**
 * The topic claims all questions of the exam, so its figures always have answers to draw on.
 */
const questions = quizreport.report.questions.map(({ nid }) => nid);
const topic = { nid: "1", title: "Coulomb's Law", questions, percentage: 45, topics: [] };
/**
 * Takes the topic's questions and percentage over, and holds that topic as its only child.
 */
const chapter = { ...topic, nid: CHAPTER, title: "Electric Charges and Fields", topics: [topic] };
const webinar = {
  title: "How to plan the last month",
  start: "05 Jan 06:00 PM",
  end: "05 Jan 07:00 PM",
  description: '<p>Join at <a href="www.example.com/live">www.example.com/live</a>.</p>',
};

export const series = {
  TestCollection: { shows: "Weekly Tests" },
  TestSeries: { from: "TestCollection", params: [online], shows: "Valid Till" },
  QuestionPapers: { from: "TestSeries", params: [TEST_ATTEMPTED] },
  Syllabus: {
    from: "TestSeries",
    params: ["Every Sunday at nine.", online],
  },
} satisfies Samples<typeof seriesScreens>;

/**
 * The analysis screens form a chain: ChapterAnalysis opens after TestCollection, TestSeries,
 * TestSummary and SubjectAnalysis, so a failure in an early one also stops those behind it.
 */
export const tests = {
  TestSummary: { from: "TestSeries", variables: { quizreport }, shows: "Pace analysis" },
  SubjectAnalysis: { from: "TestSummary", params: [{ subject }], shows: "Strengths" },
  ChapterAnalysis: { from: "SubjectAnalysis", params: [{ subject, chapter }], shows: "Strengths" },
  Planner: { shows: "Mock Exam" },
  PlannerDialog: { from: "Planner", params: [sampleEvent("9280001")], shows: "Test Schedule" },
  PlannerWebinar: { from: "Planner", params: [webinar] },
  DashBoardQuiz: { from: "DashBoardChapter", params: [CHAPTER] },
} satisfies Samples<typeof testsScreens>;
