import { OBJECT_CATEGORY, OBJECT_GROUP } from "../../../config/constants";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { readRecord } from "../../../core/objectstore";
import { platform } from "../../../native";
import { Group, Subject } from "../../../services/catalogue/records";
import { chosenGroup } from "../../../session/chosengroup";
import { OBJECT_USER_ID } from "../../../session/session";

const STREAMS = ["NEET", "AIPMT", "JEE", "FOUNDATION", "BOARD", "Foundation", "Board"];
/** In this order, since "XI" is also found in "XII". */
const CLASSES = ["IX", "VIII", "XII", "XI", "X"];

export function getClassAndStream(title: string): { selectedClass: string; selectedStream: string } {
  const firstOf = (words: string[]) => words.find((word) => title.includes(word)) ?? "";
  return {
    selectedClass: firstOf(CLASSES),
    selectedStream: firstOf(STREAMS).replace("AIPMT", "NEET").toUpperCase(),
  };
}

/** The signed address of the institute's own forum. It names the student, and where in the course they are. */
export function externalForum({ withClass }: { withClass: boolean }): string {
  // A notification may lead here before any screen has set the group.
  const groupid = CONTROLLER.getVariable("activegroupid") || chosenGroup();
  const group = readRecord(OBJECT_GROUP, groupid, Group);
  if (!group) throw new Error(`The device lacks the group "${groupid}"`);
  const catid = CONTROLLER.getVariable("activecatid");
  const { selectedClass, selectedStream } = getClassAndStream(group.title);
  const query = {
    source: "MAVRIN",
    type_of_user: "PAID",
    subject: (catid && readRecord(OBJECT_CATEGORY, catid, Subject)?.tid) ?? "",
    chapter: CONTROLLER.getVariable("activecourseid") ?? "",
    ...(withClass && { class: selectedClass, stream: selectedStream }),
    group: group.title,
  };
  const pairs = Object.entries(query).map(([key, value]) => `&${key}=${encodeURIComponent(value)}`);
  return platform.getQRCAuthUrl(settings.FORUM_SERVER_DOMAIN + OBJECT_USER_ID + pairs.join(""));
}
