/*
 * Samples for the lecture player and the live study screen.
 */
import type { resourceScreens } from "../../src/screens/resource/screens";
import { CHAPTER, GROUP, LECTURE, SUBJECT, TOPIC } from "./places";
import type { Samples } from "./sample";

const lecture = { groupid: GROUP, catid: SUBJECT, courseid: CHAPTER, chapterid: TOPIC, resourceid: LECTURE };

export const resource = {
  Resource: {
    from: "Course",
    params: [lecture],
    // The lecture's file is put under its id before the app starts, so it is there when the screen
    // opens.
    prepare: ({ files }) => files.put(LECTURE, `v1-${LECTURE}`),
  },
  StudyLive: {},
} satisfies Samples<typeof resourceScreens>;
