/*
 * Makes the list of notifications from drafts that hold only what is special to each. The drafts
 * are joined in the order in which they are to appear, and the last step gives each an id and a
 * date by its place and fills in the common fields. Most ids in the drafts point to records of the
 * course, so they must follow the way the course builds its ids.
 */
import type { Notification } from "../../src/native";
import type { Data, TargetType } from "../../src/shell/links/targets";

const HOUR = 3600;
const GROUPS = "233758,218151";
/**
 * The first Physics chapter of Class XII: subject 1, class 2 and chapter 1 make "121", hence
 * chapter 3121, its first topic 41211 and the lecture 511211 in that.
 */
const place = { course: "3121", category: "41211", catid: "2726" };

/**
 * Ties the shape of action_data to the type of the target, so data meant for another target does
 * not compile.
 */
type Draft<T extends TargetType> = Partial<Notification> & {
  title: string;
  action_data: Data<T>;
};

/**
 * The mapped type asks for a draft for each target type. The quiz 81121 names no paper and so asks
 * the Physics drafts, which are eleven; the description has to change with their number.
 */
const targets: { [T in TargetType]: Draft<T> } = {
  video: {
    title: "New lecture: Coulomb's Law",
    description: "<p>Why two charges attract or repel each other, and how strongly.</p>",
    action_data: { ...place, video: "511211" },
  },
  quiz: {
    title: "Exercise of the week",
    description: "<p>Eleven questions on electric charges and fields.</p>",
    action_data: { courseid: "3121", quiz: "81121" },
  },
  ebook: {
    title: "Notes to read",
    description: "<p>The notes on electric charges and fields are complete.</p>",
    action_data: { ...place, video: "6121" },
  },
  course: {
    title: "Chapter of the month",
    description: `<p>${"Current electricity brings more marks than any other chapter of the year. ".repeat(4)}</p>`,
    action_data: { courseid: "3122", tid: "2726", cat_id: "" },
  },
  category: { title: "Chemistry is complete", action_data: { tid: "2727", cat_id: "" } },
  quiz_list: { title: "New tests on optics", action_data: "?chapter_id=3123&cat_id=2726" },
  forum: { title: "An expert has answered", action_data: "?ftid=9001" },
  test_collection: { title: "The test series begins", action_data: "?tcid=91233758" },
};

const forEngineers: Partial<typeof targets> = {
  course: {
    title: "Mathematics for engineers",
    action_data: { courseid: "3321", tid: "2715", cat_id: "" },
  },
  category: { title: "Mathematics is complete", action_data: { tid: "2715", cat_id: "" } },
  test_collection: { title: "Weekly tests for engineers", action_data: "?tcid=91218151" },
};

/**
 * Has no action, so it sets its own c_type over the "action" that the others get.
 */
const news = {
  c_type: "general",
  title: "Holiday on Friday",
  description:
    '<p>Our branches are closed on Friday. The app works as always. Questions? <a href="https://www.example.com">Write to us.</a></p>',
};

/**
 * The key of a draft becomes its action_type.
 */
const actions = (drafts: Partial<typeof targets>, group: string) =>
  Object.entries(drafts).map(([action_type, draft]) => ({ action_type, group, ...draft }));

/** What has reached the student's device, the newest first: one for each target, and some for the engineering group. */
export function notifications(now = Math.floor(Date.now() / 1000)): Notification[] {
  const drafts = [...actions(targets, GROUPS), news, ...actions(forEngineers, "218151")];
  // The first gets id 701 and is one hour old, the second 702 and 31 hours. The draft comes last,
  // so its own group, c_type and description replace the common ones.
  return drafts.map((draft, index) => ({
    nid: String(701 + index),
    c_type: "action",
    description: "",
    created: now - (1 + 30 * index) * HOUR,
    group: GROUPS,
    ...draft,
  }));
}
