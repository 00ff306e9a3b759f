import DOMPurify from "dompurify";
import { id, list, record } from "../../core/shape";
import { outerPage } from "../../native/outerpage";
import { pageOnDevice, pageRequest, type ViewerQuery } from "./addresses";

const Addresses = list(record({ videourl: record({ ebook: id }) }));

/** Where the page's file lies; "" when the portal doesn't tell. */
export function findPage(query: ViewerQuery, page: number): { address: string } | "refused" {
  if (query.nstatus !== "online") return { address: pageOnDevice(query, page) };
  const { status, data } = outerPage.askPortal(pageRequest(query, page));
  if (status === 401) return "refused";
  return { address: Addresses(data)?.[0]?.videourl.ebook ?? "" };
}

/** Fetches a page of a document; nothing when it can't be had. */
export async function fetchPage(address: string): Promise<DocumentFragment | undefined> {
  try {
    const response = address ? await fetch(address) : undefined;
    return response?.ok ? safePage(await response.text()) : undefined;
  } catch {
    return undefined;
  }
}

/** Unlike other markup from outside, a page keeps its classes: the document's style sheets lay it out by them. */
export function safePage(markup: string): DocumentFragment | undefined {
  return (
    DOMPurify.sanitize(markup, {
      USE_PROFILES: { html: true, svg: true },
      FORBID_TAGS: ["button", "dialog", "form", "input", "select", "style", "textarea"],
      // Old phones: nothing is lost, the attribute is only taken away.
      FORBID_ATTR: ["for", "name", "popover"],
      RETURN_DOM_FRAGMENT: true,
    }) ?? undefined
  );
}
