import { page } from "vitest/browser";
import { device } from "../../../device/test";

export const tap = (name: string | RegExp, role: "button" | "tab" | "radio" | "checkbox" = "button") =>
  page.getByRole(role, { name, exact: true }).first().click();

/** What went to a path of the portal, each with the page that it asked for. */
export const sent = (path: string): Record<string, string>[] =>
  device
    .calls("makeHttpPostCall")
    .map(({ values: [url, body] }) => ({ url: new URL(String(url)), body: String(body) }))
    .filter(({ url }) => url.pathname === path)
    .map(({ url, body }) => ({
      ...JSON.parse(decodeURIComponent(body)),
      page: url.searchParams.get("page") ?? undefined,
    }));
