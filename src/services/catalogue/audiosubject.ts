import type { Subject } from "./records";

/** Some subjects are there to be heard; the portal marks them with the name of that section. */
export function isAudioSubject({ tags_details }: Pick<Subject, "tags_details">): boolean {
  return tags_details.some(({ title }) => title.toLowerCase().includes("duvuzodu"));
}
