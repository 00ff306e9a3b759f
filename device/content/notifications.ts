import type { ActionNotification, Notification } from "../../src/native";

const HOUR = 3600;

interface Draft extends Notification {
  action_data?: ActionNotification["action_data"];
}

const OLDER: (Partial<Draft> & { title: string })[] = [
  {
    action_type: "course",
    title: "Chapter of the month",
    description: `<p>${"Current electricity brings more marks than any other chapter of the year. ".repeat(4)}</p>`,
    action_data: { courseid: "3122", tid: "2726", cat_id: "" },
  },
  { action_type: "category", title: "Chemistry is complete", action_data: { tid: "2727", cat_id: "" } },
  { action_type: "quiz_list", title: "New tests on optics", action_data: "?chapter_id=3123&cat_id=2726" },
  { action_type: "forum", title: "An expert has answered", action_data: "?ftid=9001" },
  { action_type: "test_collection", title: "The test series begins", action_data: "?tcid=91233758" },
  {
    action_type: "course",
    title: "Mathematics for engineers",
    group: "218151",
    action_data: { courseid: "3321", tid: "2715", cat_id: "" },
  },
  {
    action_type: "category",
    title: "Mathematics is complete",
    group: "218151",
    action_data: { tid: "2715", cat_id: "" },
  },
  {
    action_type: "test_collection",
    title: "Weekly tests for engineers",
    group: "218151",
    action_data: "?tcid=91218151",
  },
];

/** What has reached the student's device; one of each kind, and some for the engineering group alone. */
export function notifications(now = Math.floor(Date.now() / 1000)): Draft[] {
  const place = { course: "3121", category: "41211", catid: "2726" };
  const group = "233758,218151";
  return [
    {
      nid: "701",
      c_type: "action",
      action_type: "video",
      title: "New lecture: Coulomb's Law",
      description: "<p>Why two charges attract or repel each other, and how strongly.</p>",
      created: now - HOUR,
      group,
      action_data: { ...place, video: "511211" },
    },
    {
      nid: "702",
      c_type: "action",
      action_type: "quiz",
      title: "Exercise of the week",
      description: "<p>Eleven questions on electric charges and fields.</p>",
      created: now - 26 * HOUR,
      group,
      action_data: { courseid: "3121", quiz: "81121" },
    },
    {
      nid: "703",
      c_type: "action",
      action_type: "ebook",
      title: "Notes to read",
      description: "<p>The notes on electric charges and fields are complete.</p>",
      created: now - 50 * HOUR,
      group,
      action_data: { ...place, video: "6121" },
    },
    {
      nid: "704",
      c_type: "general",
      title: "Holiday on Friday",
      description:
        '<p>Our branches are closed on Friday. The app works as always. Questions? <a href="https://www.example.com">Write to us.</a></p>',
      created: now - 200 * HOUR,
      group,
    },
    ...OLDER.map((draft, index) => ({
      nid: String(705 + index),
      c_type: "action",
      description: "",
      created: now - (300 + 100 * index) * HOUR,
      group,
      ...draft,
    })),
  ];
}
