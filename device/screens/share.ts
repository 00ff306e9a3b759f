/*
 * Samples for a shared lecture, seen signed out and by a signed-in student.
 */
import type { shareScreens } from "../../src/screens/share/screens";
import { CHAPTER, GROUP, LECTURE, SUBJECT, TOPIC } from "./places";
import type { Samples } from "./sample";

/**
 * The two screens name the same place differently: chapterid holds the chapter in the first, but
 * the topic in the second.
 */
export const share = {
  VideoShare: {
    account: false,
    params: [{ groupid: GROUP, subjectid: SUBJECT, chapterid: CHAPTER, topicid: TOPIC, resourceid: LECTURE }],
    shows: "Sign-up",
  },
  UnsubscribedResource: {
    from: "Course",
    params: [{ groupid: GROUP, catid: SUBJECT, courseid: CHAPTER, chapterid: TOPIC, resourceid: LECTURE }],
  },
} satisfies Samples<typeof shareScreens>;
