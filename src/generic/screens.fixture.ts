import { vi } from "vitest";
import { page } from "vitest/browser";
import { device } from "../../device/test";
import { navigation } from "../core/startpage";
import type { DownloadRequest } from "../native";

export const tap = async (...names: string[]) => {
  for (const name of names) await page.getByRole("button", { name, exact: true }).first().click();
};

export const stored = (type: string, id: string) =>
  JSON.parse(device.store.getObjectProperty(type, id) || "null");

/** Changes fields of a record on the device. */
export const change = (type: string, id: string, fields: object) =>
  device.store.saveObject(type, id, "content", JSON.stringify({ ...stored(type, id), ...fields }));

/** These are all the products that the device has stored for the learner. */
export function buy(...products: object[]) {
  const bought = products.map((product, nid) => ({ nid: nid + 1, ...product }));
  device.store.saveObject("userproducts", stored("currentuser", "1").uid, "content", JSON.stringify(bought));
}

/** The downloads that were asked for, without the posters, which come by themselves. */
export const downloads = () =>
  device
    .calls("downloadFile")
    .map(({ values }): DownloadRequest => JSON.parse(String(values[0])))
    .filter(({ type }) => type === "content");

/** Keeps the page, and notes where the app would have gone. */
export const watchPages = () =>
  vi
    .spyOn(navigation, "open")
    .mockClear()
    .mockImplementation(() => {});
