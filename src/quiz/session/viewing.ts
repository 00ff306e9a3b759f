import { OBJECT_QUIZ, OBJECT_TEST_COLLECTION } from "../../config/constants";
import { getSyncedServerTime } from "../../core/clock";
import { CONTROLLER } from "../../core/controller";
import { closeViewing, openViewing } from "../../player/watching/viewing";
import { newSession } from "../../services/content/newviewing";
import { isQuizBreak } from "../place/area";

// A quiz that is opened as a resource of a chapter stands in the view history: half seen, then whole.

const now = () => String(Math.floor(getSyncedServerTime() / 1000));

/** The quiz's entry in the view history. In a break the open one is the lecture's. */
const viewedResource = () => (isQuizBreak() ? undefined : CONTROLLER.origin.quiz);

export function openQuizViewing(): void {
  const resource = viewedResource();
  if (!resource) return;
  openViewing(resource, {
    totalduration: 2,
    duration: 1,
    starttime: now(),
    type: resource.type === OBJECT_TEST_COLLECTION ? OBJECT_TEST_COLLECTION : OBJECT_QUIZ,
    viewmode: CONTROLLER.getVariable("resourcevvhmode"),
  });
}

export function closeQuizViewing(): void {
  const endtime = now();
  if (viewedResource()) closeViewing({ duration: 2, endtime, session: newSession(endtime) });
}
