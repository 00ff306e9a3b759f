import type { VideoShareParams } from "../../core/origin";

/**
 * The ids in a shared link: ".../share/" and the group, subject, chapter, topic and resource. Only they are taken
 * from it, since anybody may have written the rest. Nothing when it holds no id.
 */
export function parseSharedLink(url: string): VideoShareParams | undefined {
  const [address = ""] = url.split(/[?#]/);
  const [, path = ""] = address.split("/share/");
  const ids = path.split("/").filter((segment) => /^\d+$/.test(segment));
  const resourceid = ids.pop();
  if (resourceid === undefined) return undefined;
  const [groupid = "", subjectid = "", chapterid = "", topicid = ""] = ids;
  return { groupid, subjectid, chapterid, topicid, resourceid };
}
