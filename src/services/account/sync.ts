import { API_VERSION } from "../../config/constants";
import { portalAddress } from "../../core/portal";
import { fromJson, list, record, text } from "../../core/shape";
import { platform } from "../../native";

/** The Unix second from which on changes are asked for, where nothing else is known. */
const FIRST_CHANGES = "1428364800";

const CronJobs = list(record({ id: text, url: text }));

/** Content that changes on the portal. The native side asks for it, with one job for each group. */
export class SyncService {
  /** The job of a group asks for the changes since then, in Unix seconds. */
  registerJob(groupTitle: string, timestamp: number | string, uid?: string): void {
    const query = { timestamp, uid, version: API_VERSION, groups: groupTitle };
    platform.registerCronJob(portalAddress("/api/getobjectsmodified", query), 1, jobId(groupTitle));
  }

  /** Registers the jobs of a student's groups anew; each goes on from where it was, a new one with the one before. */
  registerCron(groupTitles: string[], uid: string): void {
    const jobs = fromJson(platform.getAllCronJobs(), CronJobs) ?? [];
    let timestamp = FIRST_CHANGES;
    for (const title of groupTitles) {
      const id = jobId(title);
      const address = jobs.find((job) => job.id === id)?.url ?? "";
      timestamp = /\btimestamp=(\d+)/.exec(address)?.[1] ?? timestamp;
      platform.unregisterCronJob(id);
      // The job of a title that once ended in a blank.
      platform.unregisterCronJob(`${id}%20`);
      this.registerJob(title, timestamp, uid);
    }
  }
}

function jobId(groupTitle: string): string {
  return `objectsmodified-${encodeURIComponent(groupTitle)}`;
}
