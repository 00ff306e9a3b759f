import { APP_USER_CLASSES, type Stream, type StudentClass } from "../../../config/classes";
import { CONTROLLER } from "../../../core/controller";

/** What the portal tags an account with: a stream, and titles of groups separated by commas. */
export interface Tags {
  stream: string;
  groups: string;
}

/** Returns nothing for a class whose stream is still to be chosen. */
export function tagsOfClass({ streams, groups = "" }: StudentClass): Tags | undefined {
  return streams.length > 1 ? undefined : { stream: streams[0]?.streamtitle ?? "", groups };
}

/** The stream's own groups, then those of the same stream in the partner class. */
export function tagsOfStream(stream: Stream, partner = partnerClass(stream)): Tags {
  const { streams = [] } = APP_USER_CLASSES.classes.find(({ title }) => title === partner) ?? {};
  const twin = streams.find(({ title }) => title === stream.title);
  return { stream: stream.streamtitle, groups: [stream.groups, twin?.groups].filter(Boolean).join(",") };
}

/** The entrance exams cover two years, so their students get the other year too. */
export function partnerClass({ streamtitle, groups = "" }: Stream): string | undefined {
  if (streamtitle !== "AIPMT(Medical)" && streamtitle !== "JEE(Main)") return undefined;
  return groups.includes("XII") ? "11th Class" : "12th Class";
}

/** Keeps the choice for the step that sends it. */
export function setGroups({ stream, groups }: Tags): void {
  CONTROLLER.setVariable("userstream", stream);
  CONTROLLER.setVariable("usergroups", groups);
}
