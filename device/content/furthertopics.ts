import type { Resource, Topic } from "../../src/services/catalogue/records";
import type { Tree } from "./course";

export type TopicTree = Tree<Topic> & { content: Tree<Resource>[] };

/** What a chapter holds beyond its syllabus. The generic configuration replaces this with its kinds of contents. */
export const furtherTopics = (_chapter: string, _shared: object): TopicTree[] => [];
