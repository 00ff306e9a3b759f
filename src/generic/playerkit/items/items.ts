import { fromJson, list, number, optional, record, type Shaped, text } from "../../../core/shape";
import { address, getAjxResponse } from "../page/requests";

/** A named span of a video, in seconds. */
const IndexItem = record({
  title: text,
  description: text,
  poster: text,
  startduration: number,
  endduration: optional(number),
});
export type IndexItem = Shaped<typeof IndexItem>;

/** Fetches the items; none when the portal fails or is slow. */
export async function fetchItems(indexid: string): Promise<IndexItem[]> {
  const reply = await getAjxResponse(address("/get/all/indexitems", { nid: indexid }), 2000);
  return fromJson(reply, list(IndexItem)) ?? [];
}

/** Where the video goes on at the end of each item: the start of the next one. After the last there is none. */
export function chainOf(items: readonly IndexItem[]): { at: number; to?: number }[] {
  if (items.length < 2) return [];
  return items.flatMap(({ endduration: at }, index) =>
    at === undefined ? [] : [{ at, to: items[index + 1]?.startduration }],
  );
}

export function lineAt(lines: readonly IndexItem[], position: number): string {
  const isSpoken = ({ startduration, endduration = -1 }: IndexItem) =>
    startduration <= position && position <= endduration;
  return lines.find(isSpoken)?.title ?? "";
}
