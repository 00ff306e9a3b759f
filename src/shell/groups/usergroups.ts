import { CONTROLLER } from "../../core/controller";
import { dictionary, fromJson, text } from "../../core/shape";
import { platform, stringify } from "../../native";
import type { Group, Product } from "../../services/catalogue/records";
import { saveGroup } from "../../services/catalogue/savecatalogue";
import { isLiveClass } from "../student/productrule";
import { downloadSubjects } from "./downloadsubjects";

/**
 * The given groups that the device holds content for. Live classes are not part of what the native side
 * delivers: their groups and subjects come from the portal here.
 */
export async function getUserGroupsFromDatabase(
  groups: string[],
  products: Product[],
  portalGroups: Group[],
  switchedTo?: string,
): Promise<string[]> {
  const stored = CONTROLLER.getService("User").getAllgroupsFromDatabase()?.group ?? [];
  const liveGroups = products.filter(isLiveClass).flatMap((product) => product.groups);
  const holdsLive = !stored.length || stored.some(({ title }) => title.toLowerCase().includes("live"));
  const isLive = switchedTo ? liveGroups.includes(switchedTo) : liveGroups.length > 0 && holdsLive;
  if (isLive) return fetchGroups(portalGroups.filter(({ nid }) => liveGroups.includes(nid)));
  if (!stored.length) throw new Error("The database holds no groups");
  return stored.filter(({ nid }) => groups.includes(nid)).map(({ nid }) => nid);
}

async function fetchGroups(groups: Group[]): Promise<string[]> {
  for (const group of groups) {
    saveGroup(group);
    const isThere = await downloadSubjects(group.nid);
    if (!isThere) throw new Error(`The content of ${group.title} did not come`);
  }
  const nids = groups.map(({ nid }) => nid);
  noteDatabase(nids);
  return nids;
}

/** Tells the native side which groups the database in use holds: it knows only of those that it has built. */
function noteDatabase(nids: string[]): void {
  const name = platform.getProperty("database");
  const file = name.includes(".db") ? name : `${name}.db`;
  const databases = fromJson(platform.getProperty("group-db"), dictionary(text));
  platform.setProperty("group-db", stringify({ ...databases, [file]: stringify(nids) }));
}
