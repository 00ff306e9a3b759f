/*
 * Makes a fixed list of forum questions whose dates are reckoned back from a given time. The place
 * of a body in the list settles everything else about its question: the id, the author, the age
 * and whether it has comments. Moving a body therefore moves it to another author or takes its
 * thread away.
 */
import type { ForumQuestion } from "../../src/services/forum/records";
import { CHAPTER, GROUP, SUBJECT } from "../screens/places";
import { math } from "./drafts";

const HOUR = 3600;
const EXPERT = { uid: "7", username: "Dr. Rao", answeredbyexpert: "true" };

export const EXPERT_REPLY = {
  ...EXPERT,
  pid: "0",
  body: "<p>Begin with a drawing of the field lines. https://answers.example.com/field-lines</p>",
};

/** Tries to run a script, to cover the app, to pass for its controls and to start another app. */
const HOSTILE = `<p style="position:fixed;inset:0;background:red" class="sheet" id="header" height="9000">Free marks for all!</p>
  <a href="intent://evil#Intent;end">Claim them</a> <a href="javascript:window.hacked=1">here</a>
  <svg onload="window.hacked=1"></svg><b onclick="window.hacked=1">today</b><script>window.hacked=1</script>
  <iframe src="/"></iframe><style>body{display:none}</style><form action="/"><input name="password"></form>`;

/**
 * Eight bodies give the ids 9001 to 9008. The first must stay a question that the thread answers,
 * and the fourth is the one that Asha asks.
 */
const BODIES = [
  "<p>Why is the field inside a charged conductor zero?</p>",
  HOSTILE,
  'Which way does the current flow here?<div></div><img src="/static/pictures/circuit.svg">',
  "Can two field lines ever cross?",
  "Does the flux depend on the shape of the surface?",
  `What is the torque on a dipole in a uniform field ${math("<mfrac><mi>F</mi><mi>q</mi></mfrac>")}?`,
  "Why is charge quantised?",
  "How does a comb attract paper that has no charge?",
];

/** More than a page of questions, the newest first. The first has a thread of every depth. */
export function sampleQuestions(now: number): ForumQuestion[] {
  // Counts in seconds, as HOUR does, so now must be in seconds too.
  const ago = (hours: number) => String(now - hours * HOUR);
  // A comment names the one it answers by pid, and "0" stands for the question itself. Comment 5
  // answers 3, which answers 2, so the thread is three levels deep.
  const thread = [
    { ...EXPERT_REPLY, cid: "1" },
    { cid: "2", pid: "0", uid: "1001", username: "Asha", body: "Does that hold for a hollow one too?" },
    { cid: "3", pid: "2", uid: "2002", username: "Meera", body: "I think so." },
    { cid: "4", pid: "2", ...EXPERT, body: "Yes, as long as no charge lies in the hollow." },
    { cid: "5", pid: "3", uid: "1001", username: "Asha", body: "Thank you!" },
  ].map((comment) => ({ ...comment, date: ago(2) }));
  // Questions lie 20 hours apart, at 3, 23, 43 hours and so on. The first is 3 hours old, so its
  // comments, 2 hours old, come after it.
  return BODIES.map((body, place) => ({
    nid: String(9001 + place),
    uid: place === 3 ? "1001" : "2001",
    username: place === 3 ? "Asha" : "Rohan",
    body,
    created_date: ago(3 + 20 * place),
    groups: GROUP,
    subject: SUBJECT,
    course: CHAPTER,
    comments: place === 0 ? thread : [],
  }));
}
