import { CONTROLLER } from "../../../core/controller";
import { openCollection } from "../../../core/origin";
import { platform, stringify } from "../../../native";
import type { Quiz } from "../../../services/catalogue/quiz";
import { switchGroup } from "../../../shell/entry/groupswitch";

/** True for a test whose groups the device doesn't hold: the app then changes to the first, and opens its tests. */
export function changeGroupFor({ nid: quiznid, changed, type, groups }: Quiz, collection: string): boolean {
  const held = CONTROLLER.getService("User").getAllgroupsFromDatabase()?.group ?? [];
  if (!groups.length || held.some(({ nid }) => groups.includes(nid))) return false;
  const { available_offline, subscription, title, syllabus } = openCollection(CONTROLLER.origin) ?? {};
  const listed = { nid: collection, available_offline, subscription, title, syllabus };
  const wanted = stringify({ ...listed, quiznid, changed, type, preview: "AllSubjects" });
  const onReload = () => platform.setProperty("todays_test_object", wanted);
  switchGroup(groups[0], { institute: "dorvik", onReload });
  return true;
}
