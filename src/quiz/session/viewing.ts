import { OBJECT_QUIZ, OBJECT_TEST_COLLECTION } from "../../config/constants";
import { getSyncedServerTime } from "../../core/clock";
import { CONTROLLER } from "../../core/controller";
import { platform, stringify } from "../../native";
import { playerState } from "../../player/state";
import { OBJECT_USER_ID } from "../../session/session";
import { isQuizBreak } from "../questions/area";
import { quizState } from "./state";

// A quiz that is opened as a resource of a chapter stands in the view history: half seen, then whole.

const now = () => String(Math.floor(getSyncedServerTime() / 1000));

export function openQuizViewing(): void {
  writeViewing({ duration: 1, starttime: now(), endtime: "0" });
}

export function closeQuizViewing(): void {
  const open = playerState.OBJECT_VIDEO_DETAILS;
  if (open && open.endtime === "0") writeViewing({ duration: 2, starttime: open.starttime, endtime: now() });
}

function writeViewing({
  duration,
  starttime,
  endtime,
}: {
  duration: number;
  starttime: string;
  endtime: string;
}) {
  const resource = quizState.QUIZ_RESOURCE_PARAMS;
  // In a break the open entry is the lecture's.
  if (!resource || isQuizBreak()) return;
  const viewing = {
    totalduration: 2,
    duration,
    count: "1",
    timestamp: "",
    updatedtime: "",
    createdtime: "",
    uid: OBJECT_USER_ID,
    resourceid: CONTROLLER.getVariable("activeresourceid") ?? "",
    starttime,
    endtime,
    agent: "mobile",
    courseid: resource.courseid,
    groupid: resource.groupid,
    categoryid: resource.catid,
    chapterid: resource.chapterid,
    session: `${OBJECT_USER_ID}-${now()}`,
    type: resource.type === OBJECT_TEST_COLLECTION ? OBJECT_TEST_COLLECTION : OBJECT_QUIZ,
  };
  platform.addOrUpdateVideoViewHistory(stringify(viewing));
  playerState.OBJECT_VIDEO_DETAILS = { ...viewing, viewmode: CONTROLLER.getVariable("resourcevvhmode") };
}
