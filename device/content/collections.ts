/*
 * Makes the portal's test collections and their tests from a small table of series, the groups and
 * the quizzes of the course. Ids carry the links: a series' two-digit key comes first, followed by
 * a group's id for a collection or a test's own number for a test. Lookups split the id again
 * instead of keeping an index. The dates are laid around the present, so that there are tests in
 * each state at any time.
 */
import type { TestState } from "../../src/services/quiz/collection";
import { PORTAL } from "../portal/origin";
import { courseRecords, groupRecords, questionsOfQuiz } from "./course";
import { examFields, heldBack } from "./papers";
import type { SentQuiz } from "./sent";

/**
 * makeTests deals these out in turn to the chapter tests, so the order decides which test gets
 * which state.
 */
export const STATES: TestState[] = ["active", "upcoming", "attempted", "missed"];

/** The ids of a series' collections and tests begin with its key. */
const SERIES: Record<
  string,
  { title: string; subscription: string; available_offline: string; rules: object }
> = {
  91: {
    title: "Weekly Tests",
    subscription: "1",
    available_offline: "1",
    rules: { allow_offline_attempts: "1" },
  },
  92: {
    title: "All India Tests",
    subscription: "1",
    available_offline: "0",
    rules: { allow_offline_attempts: "0", quiz_template: "1" },
  },
  93: { title: "Rank Booster", subscription: "0", available_offline: "0", rules: { price: "999" } },
};

export interface SentTest extends SentQuiz {
  groups: string[];
  quiz_open: string;
  quiz_close: string;
  /** Where the test stands until the student takes it. The portal sends no such field. */
  planned: TestState;
}

export function collectionsOf(group: string) {
  // Key 91 and group 218151 make the collection 91218151. A group that is not known yields an
  // empty list, as the missing results are dropped.
  return Object.keys(SERIES).flatMap((key) => findCollection(key + group) ?? []);
}

export function findCollection(nid: string) {
  const series = SERIES[nid.slice(0, 2)];
  const group = groupRecords.find((group) => group.nid === nid.slice(2));
  if (!series || !group) return undefined;
  const { subscription, available_offline } = series;
  const title = `${series.title}: ${group.title}`;
  return {
    nid,
    title,
    subscription,
    available_offline,
    visibility: "0",
    quiz_count: testsOf(nid, Date.now()).length,
    syllabus: available_offline === "1" ? "" : `${PORTAL}/static/pictures/lens.svg`,
    product: subscription === "1" ? null : series.title,
    body: title,
  };
}

/** The exams, and one test for each chapter of the group. `now` is in milliseconds. */
export function testsOf(collection: string, now: number): SentTest[] {
  const group = groupRecords.find(({ nid }) => nid === collection.slice(2));
  const key = collection.slice(0, 2);
  // An unknown series or group has no tests, rather than being an error.
  if (!group || !SERIES[key]) return [];
  return testsOfSeries(key, now)
    .filter(({ groups }) => groups.includes(group.nid))
    .map((test) => ({
      ...test,
      test_collection_nids: [collection],
      test_collection_titles: `${SERIES[key].title}: ${group.title}`,
      group_display_name: group.title,
    }));
}

export function findTest(nid: string, now: number): SentTest | undefined {
  const key = nid.slice(0, 2);
  // An id whose first two digits are no series gives undefined, which lets findQuiz go on to the
  // quizzes of the course: 9182611 is looked up in series 91, while 82611 is sought in the course.
  return SERIES[key] && testsOfSeries(key, now).find((test) => test.nid === nid);
}

/** A test or a quiz of the course. */
export function findQuiz(nid: string, now: number): SentQuiz | undefined {
  return findTest(nid, now) ?? courseQuizzes().find((quiz) => quiz.nid === nid);
}

export function courseQuizzes(): SentQuiz[] {
  const records = [...courseRecords().values()];
  return records.filter(({ type }) => type === "practice" || type === "certificate") as SentQuiz[];
}

export function isOpenToAll({ price }: SentQuiz): boolean {
  return price === "Free";
}

/** Kept by series and hour, as lists ask about each of their tests. */
const made = new Map<string, SentTest[]>();

function testsOfSeries(key: string, now: number): SentTest[] {
  // Times within the same clock hour share a name, so 14:05 and 14:55 get the same list and 15:00
  // a new one. The list and its objects are shared between callers: testsOf copies each test
  // before adding to it, but findTest hands out the kept object itself.
  const name = `${key}/${new Date(now).setMinutes(0, 0, 0)}`;
  if (!made.has(name)) made.set(name, makeTests(key, now));
  return made.get(name) ?? [];
}

function makeTests(key: string, now: number): SentTest[] {
  const chapterTests = courseQuizzes().filter(({ nid }) => nid.startsWith("82"));
  // The exams borrow the fields of the first chapter test, with those of an exam on top, and are
  // for all groups.
  const exam = { ...chapterTests[0], ...examFields, courses: [], groups: groupRecords.map(({ nid }) => nid) };
  const exams: [TestState, string, object?][] = [
    ["active", "Mock Exam", { price: "Free" }],
    ["active", "Final Rehearsal", { quiz_template: "2", allow_resume: "0", tags: ["requireuserconsent"] }],
    ["active", "Scholarship Round", heldBack(now)],
    ["active", "Open Paper", { quiz_always: "1", takes: "0" }],
    ["upcoming", "Next Mock Exam"],
    ["attempted", "Last Mock Exam"],
    ["missed", "Catch-up Exam", { attempt_expired_quiz: "1" }],
    ["missed", "First Mock Exam"],
  ];
  // Later fields win: the series' rules replace the defaults, and a test's own fields replace
  // both. So "Mock Exam" is "Free" even in series 93, whose rules set a price of 999, and "Open
  // Paper" turns the `quiz_always` of "0" into "1".
  const scheduled = (quiz: SentQuiz, nid: string, planned: TestState, place: number, own?: object) => ({
    ...quiz,
    nid,
    vid: nid,
    groups: quiz.groups as string[],
    question_count: String(questionsOfQuiz(quiz).length),
    description: place % 3 === 2 ? "" : `<p>All that was taught for <b>${quiz.title}</b>.</p>`,
    question_papers: { 843: "6121" },
    quiz_always: "0",
    takes: "1",
    external_id: "",
    external_name: null,
    planned,
    ...dates(planned, place, now),
    ...SERIES[key].rules,
    ...own,
  });
  // Exams get ids such as 9180001 and stand at place 0, nearest to today. Chapter tests put the
  // key before their own id and start at place 1, moving one further after every four. The sixth,
  // at index 5, is "upcoming" at place 2, which dates puts five days ahead.
  return [
    ...exams.map(([state, title, own], place) =>
      scheduled({ ...exam, title }, `${key}8000${place + 1}`, state, 0, own),
    ),
    ...chapterTests.map((test, place) =>
      scheduled(test, key + test.nid, STATES[place % 4], (place >> 2) + 1),
    ),
  ];
}

/** A test lasts from nine in the morning to nine in the evening; a later place lies further from today. */
function dates(state: TestState, place: number, now: number) {
  // First and last day, counted from today. An active test at place 0 runs from yesterday to
  // tomorrow; the others open and close on a single day, two days apart from one place to the
  // next.
  const [first, last] = {
    active: [-1 - place, 1 + place],
    upcoming: [1 + 2 * place, 1 + 2 * place],
    attempted: [-3 - 2 * place, -3 - 2 * place],
    missed: [-2 - 2 * place, -2 - 2 * place],
  }[state];
  // setHours takes hours outside the day and rolls the date: day -1 at nine is hour -15, which is
  // yesterday at 9:00 local time. The division turns milliseconds into the portal's seconds.
  const at = (days: number, hour: number) => String(new Date(now).setHours(24 * days + hour, 0, 0, 0) / 1000);
  return { quiz_open: at(first, 9), quiz_close: at(last, 21) };
}

/** Where a test stands that the student has not taken. */
export function stateByDates(test: SentQuiz, now: number): TestState {
  // A test that is always open ignores its dates. For the others, the very moments of opening and
  // closing still count as active.
  if (test.quiz_always === "1") return "active";
  if (Number(test.quiz_open) * 1000 > now) return "upcoming";
  return Number(test.quiz_close) * 1000 < now ? "missed" : "active";
}
