import { expect } from "vitest";
import { page, userEvent } from "vitest/browser";
import { device } from "../../../device/test";

export const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true }).first();

export async function tap(...names: (string | RegExp)[]): Promise<void> {
  for (const name of names) {
    await expect.poll(() => device.isBusy).toBe(false);
    await button(name).click();
  }
}

export const textOf = (selector: string) => () => document.querySelector(selector)?.textContent?.trim();

/** Types into the fields with these ids, or chooses from their lists. */
export async function fill(entries: Record<string, string>): Promise<void> {
  for (const [id, value] of Object.entries(entries)) {
    const input = document.getElementById(id) as HTMLElement;
    await (input instanceof HTMLSelectElement
      ? userEvent.selectOptions(input, value)
      : userEvent.fill(input, value));
  }
}

/** The bodies of the requests to a path of the portal, whether the page has waited for them or not. */
export function sentTo(path: string): unknown[] {
  const waited = device.calls("makeHttpPostCall").map(({ values: [url, data] }) => ({ url, data }));
  const others = device.calls("makeAsyncTaskCall").map(({ values: [task] }) => JSON.parse(String(task)));
  return [...waited, ...others]
    .filter(({ url }) => new URL(url).pathname === path)
    .map(({ data }) => JSON.parse(decodeURIComponent(data)));
}
