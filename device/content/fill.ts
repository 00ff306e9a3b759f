import { parse, stringify } from "../../src/native/json";
import type { ObjectStore } from "../native/store";
import { groupRecords, languages, questionsOfQuiz, subjectsOfGroup, type Tree, typesBelow } from "./course";
import type { SentQuiz } from "./sent";

/** Types that a group links to as well, in the portal's order. */
const typesOfGroup = ["subject", "chapter", "topic", "content", "book", "quiz"];

/** What a student can say against a lecture, and for it. */
const videofeedbackoptions = [
  { title: "What went wrong?", feedback: { 1: "Video quality", 2: "Too fast", 3: "Hard to follow" } },
  {
    title: "What did you like?",
    feedback: { 4: "Video quality", 5: "Clear explanation", 6: "Good examples" },
  },
];

/** Puts a group's record and all its content into the store. */
export function fillGroup(store: ObjectStore, groupNid: string) {
  const group = groupRecords.find(({ nid }) => nid === groupNid);
  if (!group) return;
  store.saveObject("group", groupNid, "content", stringify(group));
  for (const language of languages) store.saveObject("lang", language.tid, "content", stringify(language));
  store.saveObject(
    "videofeedbackoption",
    "videofeedback-123",
    "content",
    stringify({ videofeedbackoptions }),
  );
  addAll(store, groupNid, "subject", subjectsOfGroup(groupNid));
}

function addAll(
  store: ObjectStore,
  group: string,
  type: string,
  trees: Tree[],
  parent?: { type: string; nid: string },
) {
  for (const tree of trees) {
    const record: Tree = { ...tree };
    for (const childType of typesBelow[type] ?? []) {
      const children = (tree[childType] ?? []) as Tree[];
      addAll(store, group, childType, children, { type, nid: tree.nid });
      record[childType] = children.map(({ nid }) => nid);
    }
    store.saveObject(type, tree.nid, "content", stringify(record));
    if (parent) store.addRelation(parent.type, parent.nid, type, tree.nid);
    if (typesOfGroup.includes(type)) store.addRelation("group", group, type, tree.nid);
  }
}

/** The questions come with their quiz: each quiz of the store has a file of them. */
export function questionFile(store: ObjectStore, path: string) {
  const [, nid = ""] = /(\d+)\/\1(_\d+)?\.quiz$/.exec(path) ?? [];
  const quiz = parse(store.getObjectProperty<SentQuiz>("quiz", nid));
  return quiz ? stringify(questionsOfQuiz(quiz)) : "";
}
