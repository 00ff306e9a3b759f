/*
 * Builds the sample breaks of one lecture in two shapes from a single table. breaksOf gives full
 * records by break id, and breakFields gives the lecture's own short form, keyed by the time at
 * which a break begins. Both read `records`, so a change to the table reaches both and they stay
 * in step.
 */
import type { BreakRecord } from "../../src/services/content/resource";

/** "Gauss's Law: Solved Examples" has a break of each kind, and an index. */
export const LECTURE_WITH_BREAKS = "521213";

const question = (nid: string) => ({
  type: "question" as const,
  content: `<iframe src="https://portal.example.com/question?nid=${nid}&mode=view"></iframe>`,
});

/**
 * Its `enableClose` replaces the "on" that the records start with, because the kind is spread
 * last.
 */
const panel = {
  type: "html" as const,
  content: `
    <h2>So far</h2>
    <p>The flux through a closed surface depends only on the charge inside it.</p>
    <p>
      <button id="continue-video">Go on</button>
      <button id="replay-video">Once more</button>
      <button id="begin-video">From the beginning</button>
    </p>`,
  enableClose: "off",
  modal: "1",
};

/** The breaks, each with the second at which it begins. It is on offer for five seconds. */
const kinds: [second: number, Omit<BreakRecord, "breakId" | "duration">][] = [
  [3, question("9102")],
  [9, { type: "quiz", breakContentId: "81611" }],
  [15, question("9103")],
  [21, question("9104")],
  [27, question("9105")],
  [33, panel],
  [39, question("9108")],
  [45, { type: "skip" }],
  [51, { type: "quiz", breakContentId: "82611" }],
  [-1, question("9111")],
];

/**
 * The duration is in milliseconds but the timeout in seconds: the break at second 3 gets "3000"
 * and "8", and breakFields turns the "8" into "8000" by adding three zeros. A negative second
 * marks the break after the end, which has no timeout and becomes null there.
 */
const records = kinds.map(([second, kind], index) => ({
  breakId: String(index + 1),
  duration: String(1000 * second),
  timeout: second < 0 ? "" : String(second + 5),
  breakPos: second < 0 ? "post" : "mid",
  enableClose: "on",
  ...kind,
}));

/**
 * Another lecture's id gives an empty object, not undefined.
 */
export const breaksOf = (nid = "") =>
  Object.fromEntries(nid === LECTURE_WITH_BREAKS ? records.map((record) => [record.breakId, record]) : []);

/** What the lecture's own record holds. */
export const breakFields: object = {
  breaks: Object.fromEntries(
    records.map(({ breakId, duration, timeout }) => [
      duration,
      { [breakId]: timeout ? `${timeout}000` : null },
    ]),
  ),
  videoindex: [
    {
      nid: `1${LECTURE_WITH_BREAKS}`,
      title: "Index",
      items: [
        { title: "Flux", start_duration: "0" },
        { title: "A charged sphere", start_duration: "20" },
        { title: "A long wire", start_duration: "38" },
      ],
    },
  ],
};
