import type { Resource } from "../../../services/catalogue/records";

export const withoutTabMark = (url: string) => url.replace(/&new_tab=(1|true)/g, "");

/** Other SCORM contents run without a run-time. */
export const scormVersion = (type: string) =>
  /scorm (2004|1\.2)/i.exec(type)?.[1] as "2004" | "1.2" | undefined;

/** Where the device serves a package's first page. Nothing when its `url` leads out of the package's folder. */
export function localAddress(
  server: string,
  { nid, url = "" }: Pick<Resource, "nid" | "url">,
): string | undefined {
  const folder = new URL(`${server}/video/${encodeURIComponent(nid)}/`).href;
  const page = /html5conversion\/*(.+)/.exec(url)?.[1];
  const address = page && new URL(folder + page).href;
  return address?.startsWith(folder) ? address : undefined;
}
