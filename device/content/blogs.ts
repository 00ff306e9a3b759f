/*
 * Makes the sample blogs from a list of titles, with ids, authors and dates derived from the place
 * in that list. `now` is in Unix seconds, and the dates count back from it.
 */
import type { Blog } from "../../src/legacy/blogs/records";

const DAY = 86400;

/**
 * The generated titles run from week 9 down to week 1, which fits the order from new to old.
 */
const TITLES = [
  "How I revise in the last week",
  "Three ways to draw a free-body diagram",
  "Mistakes that I made with moles",
  ...Array.from({ length: 9 }, (_, place) => `Notes from week ${9 - place}`),
];

/** More than a page of blogs, the newest first. The first is the student's own, with a thread of every depth. */
export function sampleBlogs(now: number): (Blog & { uid: string })[] {
  // `pid` holds the `cid` of the comment that is answered, and "0" starts a thread, so each of
  // these lies one level deeper than the last.
  const thread = [
    { cid: "1", pid: "0", uid: "2001", username: "Rohan", body: "<p>How long is one round?</p>" },
    { cid: "2", pid: "1", uid: "1001", username: "Asha", body: "<p>Forty minutes.</p>" },
    { cid: "3", pid: "2", uid: "2001", username: "Rohan", body: "<p>I will try that.</p>" },
  ].map((comment) => ({ ...comment, date: String(now - DAY) }));
  // The first blog is two days old and the twelfth 24. The comments are one day old, so they come
  // after the blog they belong to.
  return TITLES.map((title, place) => ({
    nid: String(8001 + place),
    uid: place ? "2001" : "1001",
    username: place ? "Rohan" : "Asha",
    title,
    body: '<p>I keep <a href="www.example.com/plan">a plan</a> on the wall and work in short rounds. After each one I write down what I could not recall, and begin the next day with that list.</p>',
    created_date: String(now - 2 * DAY * (place + 1)),
    comments: place ? [] : thread,
  }));
}
