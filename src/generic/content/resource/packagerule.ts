import type { Resource } from "../../../services/catalogue/records";

export const withoutTabMark = (url: string) => url.replace(/&new_tab=(1|true)/g, "");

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
