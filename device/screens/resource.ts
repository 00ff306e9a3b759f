import type { resourceScreens } from "../../src/screens/resource/screens";
import { CHAPTER, GROUP, LECTURE, SUBJECT, TOPIC } from "./places";
import type { Samples } from "./sample";

const lecture = { groupid: GROUP, catid: SUBJECT, courseid: CHAPTER, chapterid: TOPIC, resourceid: LECTURE };

export const resource = {
  Resource: {
    from: "Course",
    params: [lecture],
    prepare: ({ files }) => files.put(LECTURE, `v1-${LECTURE}`),
  },
  UnsubscribedResource: { from: "Course", params: [lecture] },
  StudyLive: {},
  VideoShare: {
    params: [{ groupid: GROUP, subjectid: SUBJECT, chapterid: CHAPTER, topicid: TOPIC, resourceid: LECTURE }],
  },
} satisfies Samples<typeof resourceScreens>;
