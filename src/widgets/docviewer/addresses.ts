/** All that the viewer knows of a document, as the query of its address tells it. */
export interface ViewerQuery {
  uid: string;
  nid: string;
  totalpages: string;
  /** The portal's API or, offline, the device's file server. */
  serverurl: string;
  /** The version of the file. */
  value: string;
  nstatus: string;
  /** Where the style sheets lie: a host or, offline, the device's file server. */
  videosdomain: string;
  courseid: string;
  title: string;
  page: string;
}

const part = encodeURIComponent;

const queryText = (query: object) =>
  Object.entries(query)
    .map(([key, value]) => `${key}=${part(value)}`)
    .join("&");

/** The viewer's address as seen from the app's pages. */
export function viewerAddress(query: ViewerQuery): string {
  return `../platform/widgets/core/docviewer/showpdf.html?${queryText(query)}`;
}

export function readQuery(search: string): ViewerQuery {
  const keys = new URLSearchParams(search.replaceAll("+", "%2B"));
  const getQueryParameter = (name: string) => keys.get(name) ?? "null";
  return {
    uid: getQueryParameter("uid"),
    nid: getQueryParameter("nid"),
    totalpages: getQueryParameter("totalpages"),
    serverurl: getQueryParameter("serverurl"),
    value: getQueryParameter("value"),
    nstatus: getQueryParameter("nstatus"),
    videosdomain: getQueryParameter("videosdomain"),
    courseid: getQueryParameter("courseid"),
    title: keys.get("title") ?? keys.get("doctitle") ?? "",
    page: getQueryParameter("page"),
  };
}

export function hasPage({ totalpages }: ViewerQuery, page: number): boolean {
  return page >= 1 && page <= Number.parseInt(totalpages, 10);
}

export function startPage(query: ViewerQuery): number {
  const page = Number.parseInt(query.page, 10);
  return hasPage(query, page) ? page : 1;
}

/** Two that all documents share, and the document's own. */
export function styleSheets({ nstatus, videosdomain, serverurl, nid, value }: ViewerQuery): string[] {
  const scheme = serverurl.startsWith("http:") ? "http" : "https";
  const base = nstatus === "offline" ? `${videosdomain}/video` : `${scheme}://${videosdomain}`;
  return ["base", "fancy", value].map((name) => `${base}/${part(nid)}/${part(name)}.css`);
}

export function pageOnDevice({ serverurl, nid, value }: ViewerQuery, page: number): string {
  const [, suffix] = value.split("_");
  return `${serverurl}/video/${part(nid)}/page${suffix === undefined ? "" : `_${part(suffix)}`}-${page}.page`;
}

/** The path at which the portal tells the page's address, or refuses it. */
export function pageRequest({ nid, uid, courseid }: ViewerQuery, page: number): string {
  const query = { nid, page, format: "ebook", auth: true, uid, courseid };
  return `/api/downloadcontent?${queryText(query)}`;
}
