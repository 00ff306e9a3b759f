import { APP_USER_GROUPS } from "../../src/config/groups";
import type { Book, Chapter, Group, Resource, Subject, Topic } from "../../src/services/catalogue/records";
import { breakFields, LECTURE_WITH_BREAKS } from "./breaks";
import { numbered, type Question } from "./drafts";
import { furtherTopics } from "./furthertopics";
import { papers, SHOWCASE_CHAPTER, showcase } from "./papers";
import { drafts } from "./questions";
import type { SentQuiz } from "./sent";
import { type SubjectTitle, syllabus } from "./syllabus";

/** A record of the portal with lists of those below it, under the names of their types. */
export type Tree<T = { nid: string; title: string }> = T & Record<string, unknown>;

/** The types that the portal hangs below a record of a type. */
export const typesBelow: Record<string, string[]> = {
  subject: ["chapter"],
  chapter: ["topic", "book", "quiz"],
  topic: ["content", "supportdocs"],
  content: ["videoindex"],
};

/** The portal leaves out the tags of a subject that has none. */
type SentSubject = Omit<Subject, "tags_details"> & Partial<Subject>;

type ClassName = "XI" | "XII";

/** "Quick recap" is to be heard. Its two ids differ, as they do for most subjects of the portal. */
const subjects: Record<SubjectTitle, SentSubject> = {
  Physics: { nid: "2726", tid: "2726", title: "Physics", rank: "1" },
  Chemistry: { nid: "2727", tid: "2727", title: "Chemistry", rank: "2" },
  Mathematics: { nid: "2715", tid: "2715", title: "Mathematics", rank: "3" },
  Botany: { nid: "2728", tid: "2728", title: "Botany", rank: "4" },
  Zoology: { nid: "2729", tid: "2729", title: "Zoology", rank: "5" },
  "Quick recap": {
    nid: "4101",
    tid: "901",
    title: "Quick recap",
    rank: "6",
    tags_details: [{ title: "DuvuZodu" }],
  },
};
const subjectTitles = Object.keys(subjects) as SubjectTitle[];

/** Class XII begins with its own chapters and goes on with those of Class XI. */
const groups = APP_USER_GROUPS.map(({ nid, title }) => ({
  record: { nid, title, description: "", type: "content", status: "1" } satisfies Group,
  classes: (title.includes("Class XII") ? ["XII", "XI"] : ["XI"]) as ClassName[],
  subjects: subjectTitles.filter((subject) =>
    title.includes("Medical") ? subject !== "Mathematics" : subject !== "Botany" && subject !== "Zoology",
  ),
}));

export const languages = [
  { tid: "843", name: "English" },
  { tid: "844", name: "Hindi" },
];

export const groupRecords: Group[] = groups.map(({ record }) => record);

/** What the portal lists for a group, in its order. */
export function subjectsOfGroup(nid: string): Tree<SentSubject>[] {
  const group = groups.find(({ record }) => record.nid === nid);
  if (!group) return [];
  return group.subjects.map((subject) => ({
    ...subjects[subject],
    group: groupsWith(subject),
    chapter: group.classes.flatMap((className) => chapters(subject, className)),
  }));
}

const records = new Map<string, Tree>();
/** The ids of each record and of those above it; a subject has two. */
const paths = new Map<string, string[]>();

/** Every record of the course by its nid. */
export function courseRecords(): Map<string, Tree> {
  const add = (type: string, trees: Tree[], above: string[]) => {
    for (const tree of trees) {
      const path = [...above, tree.nid, String(tree.tid ?? tree.nid)];
      records.set(tree.nid, tree);
      paths.set(tree.nid, path);
      for (const below of typesBelow[type] ?? []) add(below, (tree[below] ?? []) as Tree[], path);
    }
  };
  if (!records.size) for (const { nid } of groupRecords) add("subject", subjectsOfGroup(nid), []);
  return records;
}

/** Whether the record lies in that chapter and in that subject. "" stands for any. */
export function liesIn(nid: string, chapter = "", subject = ""): boolean {
  courseRecords();
  return [chapter, subject].every((place) => !place || paths.get(nid)?.includes(place));
}

/** A quiz names its paper; all others of a subject ask the same questions. */
export function questionsOfQuiz({ paper, subject: [tid] }: SentQuiz): Question[] {
  if (paper) return papers[paper];
  const title = subjectTitles.find((name) => subjects[name].tid === tid);
  return title ? numbered(drafts[title], `9${subjectTitles.indexOf(title) + 1}`, subjects[title]) : [];
}

function groupsWith(subject: SubjectTitle, className?: ClassName) {
  return groups
    .filter((group) => group.subjects.includes(subject) && (!className || group.classes.includes(className)))
    .map(({ record }) => record.nid);
}

function chapters(subject: SubjectTitle, className: ClassName): Tree<Chapter>[] {
  const { nid, tid } = subjects[subject];
  const place = subjectTitles.indexOf(subject) + 1;
  const lines = syllabus[subject][className].trim().split("\n");
  return lines.map((line, index) => {
    const [title = "", topics = ""] = line.split(": ");
    const id = `${place}${className === "XI" ? 1 : 2}${index + 1}`;
    const shared = { subject: [nid], group: groupsWith(subject, className), language: ["843"] };
    const isLast = className === "XII" && index === lines.length - 1;
    const topic = topics.split("; ").map((name, at) => topicTree(name, `${id}${at + 1}`, shared));
    topic.push(...furtherTopics(`3${id}`, shared));
    const quizzes = [
      quiz(`81${id}`, `${title}: Exercise`, "practice", tid, shared.group, `3${id}`),
      quiz(`82${id}`, `${title}: Test`, "certificate", tid, shared.group, `3${id}`),
    ];
    if (`3${id}` === SHOWCASE_CHAPTER) quizzes.push(...showcase(quizzes[0], quizzes[1]));
    return {
      nid: `3${id}`,
      title,
      ...shared,
      price: isLast ? "paid" : "free",
      content_count: String(topic.flatMap(({ content }) => content).length),
      quiz_count: String(quizzes.length),
      topic,
      book: [document(`6${id}`, `${title}: Notes`, { ...shared, duration: "24" })],
      quiz: quizzes,
    };
  });
}

interface Shared {
  subject: string[];
  group: string[];
  language: string[];
}

function topicTree(title: string, id: string, shared: Shared): Tree<Topic> & { content: Tree<Resource>[] } {
  const nid = `4${id}`;
  const fields = { ...shared, topic: [nid] };
  return {
    nid,
    title,
    content: [
      lecture(`51${id}`, title, fields),
      lecture(`52${id}`, `${title}: Solved Examples`, fields),
      document(`53${id}`, `${title}: Summary`, fields),
    ],
    supportdocs: [
      document(`71${id}`, `${title}: Practice Sheet`, fields),
      lecture(`72${id}`, `${title}: Questions from Class`, fields),
    ],
  };
}

/** Every lecture is the sample of one minute. */
function lecture(nid: string, title: string, fields: object): Tree<Resource> {
  return {
    nid,
    title,
    type: "Video",
    filetype: "mp4",
    youtube_id: `v1-${nid}`,
    duration: "60",
    ...fields,
    ...(nid === LECTURE_WITH_BREAKS && breakFields),
  };
}

/** The duration of a document is the number of its pages. */
function document(nid: string, title: string, fields: object): Tree<Resource & Book> {
  return { nid, title, type: "Document", filetype: "pdf", youtube_id: `v1-${nid}`, duration: "4", ...fields };
}

function quiz(
  nid: string,
  title: string,
  type: "practice" | "certificate",
  tid: string,
  groupNids: string[],
  chapter: string,
): Tree<SentQuiz> {
  return {
    nid,
    vid: nid,
    title,
    type,
    changed: "1735689600",
    subject: [tid],
    groups: groupNids,
    courses: [chapter],
    language: ["843"],
    price: "Free",
    quiz_always: "1",
    time_limit: type === "practice" ? "0" : "600",
    takes: "0",
    pass_rate: "40",
    display_feedback: type === "practice" ? null : "1",
    quiz_instruction: "<p>Answer all questions. You may come back to a question as often as you like.</p>",
  };
}
