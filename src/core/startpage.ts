import { awaitArrival } from "./life/life";
/** Leaves this page; a test may look at where to instead of going there. */
export const navigation = {
  open(url: string): void {
    location.assign(url);
    // The progress indicator stays for our own next page; another's site couldn't close it.
    if (!url.includes("://")) awaitArrival(new Promise(() => {}));
  },
};

/**
 * Begins anew on the start page: controller variables and all that lives as long as the page start afresh.
 * "ftl" opens the database of the session that is already there, without a new sign-in on the portal.
 */
export function reloadStartPage(query: { ftl?: "true" } = {}): void {
  openPage("index", query);
}

/** Opens one of the app's pages, which lie side by side. */
export function openPage(name: string, query: Record<string, string> = {}): void {
  const keys = new URLSearchParams(query).toString().replaceAll("+", "%20");
  navigation.open(`${name}.html${keys && `?${keys}`}`);
}
