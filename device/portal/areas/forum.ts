/*
 * Runs the forum on a kept list of questions: it filters, sorts and pages them, and takes new
 * questions and comments. Both kinds of post go through withinLimit, which counts them together
 * for each user and day. A new question gets an expert's reply in the same step, so it is never
 * listed without a comment.
 */
import type { ForumComment, ForumQuestion } from "../../../src/services/forum/records";
import { EXPERT_REPLY, sampleQuestions } from "../../content/forum";
import { PORTAL } from "../origin";
import type { Fields, Reply, Routes, Surroundings } from "../routes";

const POSTS_A_DAY = 5;

type Order = (one: ForumQuestion, other: ForumQuestion) => number;
const newestFirst: Order = (one, other) => Number(other.created_date) - Number(one.created_date);
/**
 * Sort 1 puts the most commented first and 3 the oldest. Any other value falls back to the newest
 * first.
 */
const ORDERS: Partial<Record<string, Order>> = {
  1: (one, other) => other.comments.length - one.comments.length,
  3: (one, other) => newestFirst(other, one),
};

/**
 * All conditions must hold. The uid counts only when the filter is "user", and the expert flag
 * asks for at least one comment by an expert.
 */
function matches(
  question: ForumQuestion,
  { uid, group, courseid, category, filter, expert }: Fields,
): boolean {
  // A missing or empty list lets every question through; otherwise the question's id must be one
  // of those joined by commas.
  const isAmong = (ids: string | undefined, id: string) => !ids || ids.split(",").includes(id);
  return (
    isAmong(group, question.groups) &&
    isAmong(courseid, question.course) &&
    isAmong(category, question.subject) &&
    (filter !== "user" || question.uid === uid) &&
    (!expert || question.comments.some(({ answeredbyexpert }) => answeredbyexpert))
  );
}

export function routes({ keep, now }: Surroundings): Routes {
  const seconds = () => Math.floor(now() / 1000);
  // The samples are dated by the real clock at set-up, whereas new posts and the daily limit
  // follow now().
  const questions = keep(sampleQuestions(Math.floor(Date.now() / 1000)));
  const posts = keep<Record<string, number>>({});
  const find = (nid?: string) => questions.find((question) => question.nid === nid);
  const author = (uid = "") => ({ uid, username: `Student ${uid}` });

  // The id joins the question's nid and the position: the first comment on question 9004 gets
  // "90041". It is worked out before the push changes the length.
  const comment = ({ nid, comments }: ForumQuestion, fields: Omit<ForumComment, "cid" | "date">) =>
    comments.push({ ...fields, cid: `${nid}${comments.length + 1}`, date: String(seconds()) });

  const withinLimit = (uid: string | undefined, post: () => void): Reply => {
    // The key joins the user and the calendar day, so the count begins anew when the local date
    // changes.
    const day = `${uid} ${new Date(now()).toDateString()}`;
    // Counted before the check, so refused posts count too. The fifth post of a day goes through,
    // and the sixth gets 205 without running the callback.
    posts[day] = (posts[day] ?? 0) + 1;
    if (posts[day] > POSTS_A_DAY) return [205];
    post();
    return [200, "true"];
  };

  return {
    "/api/get/userforum/config": () => [200, { allowed_questions: POSTS_A_DAY }],
    "/api/forumupload": () => [200, [{ filepath: `${PORTAL}/static/pictures/lens.svg` }]],
    "/api/getforumtopicfromid": ({ query }) => (find(query.nid) ? [200, find(query.nid)] : [404]),

    "/api/getforumtopics": ({ query, body }) => {
      const found = questions.filter((question) => matches(question, body));
      // Pages count from 0: page 2 with a limit of 10 starts at entry 20.
      const first = Number(query.page) * Number(body.limit);
      // Sorting changes the array in place, which is harmless to the kept list because the filter
      // has made a new one.
      const page = found
        .sort(ORDERS[body.sort ?? ""] ?? newestFirst)
        .slice(first, first + Number(body.limit));
      // What a question lacks comes as null.
      return [
        200,
        page.map((each) => ({
          profile_photo: null,
          ...each,
          total_items: found.length,
          comments: each.comments[0] ? each.comments : null,
        })),
      ];
    },

    // The experts of this portal answer at once.
    "/api/update/forumtopic": ({ body: { uid, group = "", catid = "", cid = "", forumtopic = "" } }) =>
      withinLimit(uid, () => {
        // The id depends on the number of questions before the push: with 3 of them the new one
        // gets "9004". It stays unique as long as questions are not removed.
        const place = { nid: String(9001 + questions.length), groups: group, subject: catid, course: cid };
        const question = {
          ...place,
          ...author(uid),
          body: forumtopic,
          created_date: String(seconds()),
          comments: [],
        };
        questions.push(question);
        // Called directly and not through withinLimit, so the expert's reply does not use up the
        // student's posts.
        comment(question, EXPERT_REPLY);
      }),

    "/api/update/forumcomment": ({ body: { uid, nid, cid = "0", comment: body = "" } }) => {
      const question = find(nid);
      // An unknown question is answered with 404 before anything is counted.
      return question ? withinLimit(uid, () => comment(question, { ...author(uid), pid: cid, body })) : [404];
    },
  };
}
