export type Threaded<C> = C & { replies: C[] };

/** A comment on the post itself, with both levels below it. */
export type Discussion<C> = C & { replies: Threaded<C>[] };

interface Entry {
  cid: string;
  pid: string;
}

/** The comments on the post itself, each with its replies and theirs. What lies deeper, or answers nothing, is left out. */
export function filterAllComments<C extends Entry>(comments: readonly C[]): Discussion<C>[] {
  const answersTo = (cid: string) => comments.filter(({ pid }) => pid === cid);
  return answersTo("0").map((comment) => ({
    ...comment,
    replies: answersTo(comment.cid).map((reply) => ({ ...reply, replies: answersTo(reply.cid) })),
  }));
}

interface Marked {
  answeredbyexpert?: string;
}

export const isByExpert = ({ answeredbyexpert }: Marked) => answeredbyexpert === "true";

/** For a badge the field's being there is enough, whatever it holds. */
export const hasExpertMark = ({ answeredbyexpert }: Marked) => answeredbyexpert !== undefined;

/** Whether an expert has written on one of the three levels of a thread. */
export function isAnswered(comments: readonly (Entry & Marked)[]): boolean {
  return filterAllComments(comments)
    .flatMap((comment) => [comment, ...comment.replies.flatMap((reply) => [reply, ...reply.replies])])
    .some(hasExpertMark);
}
