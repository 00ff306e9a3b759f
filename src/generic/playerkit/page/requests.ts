import { pageGlobals } from "./globals";

type Query = Record<string, string | number>;

const NOT_SENT = "That did not work. Please check your internet connection and try again.";

export function address(path: string, query: Query): string {
  const pairs = Object.entries(query).map((pair) => pair.map(encodeURIComponent).join("="));
  return path + (path.includes("?") ? "&" : "?") + pairs.join("&");
}

/** An address in the page's language, as the client's own hook wants it. */
export function vesk_url(url: string): string {
  const { lang, client_name } = pageGlobals;
  const own = lang ? address(url, { lang }) : url;
  try {
    const hook = client_name && Reflect.get(window, `${client_name.split("-")[0]}_vesk_url`);
    return hook ? hook(own) : own;
  } catch {
    return own;
  }
}

/** The text of a reply from the page's own origin; nothing when there is none in time. */
export async function getAjxResponse(url: string, patience = 30_000): Promise<string | undefined> {
  const request = new AbortController();
  const timer = setTimeout(() => request.abort(), patience);
  try {
    const reply = await fetch(url, { mode: "same-origin", cache: "no-store", signal: request.signal });
    return reply.ok ? await reply.text() : undefined;
  } catch {
    return undefined;
  } finally {
    clearTimeout(timer);
  }
}

const underWay = new Set<string>();

/** Asks the portal for a change, once however often the user taps. When it is not made, the user is told so. */
export async function send_ajx(url: string): Promise<boolean> {
  if (underWay.has(url)) return false;
  underWay.add(url);
  const isMade = (await getAjxResponse(vesk_url(url))) !== undefined;
  underWay.delete(url);
  if (!isMade) alert(NOT_SENT);
  return isMade;
}

/** Loads a web page, and never a script's address. */
export function openPage(url: string): void {
  const { protocol, href } = new URL(url, location.href);
  if (/^https?:$/.test(protocol)) location.assign(href);
}

export function reloadPage(): void {
  history.replaceState(history.state, "", location.pathname + location.search);
  location.reload();
}
