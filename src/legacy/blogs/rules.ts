/*
 * Holds the rules of the blogs that need no screen: how times are written, which comments count,
 * and which groups a request names. Times arrive as text in seconds and are written in the
 * device's time zone.
 */
import type { Group } from "../../services/catalogue/records";
import { postTime } from "../../widgets/forum/author";
import type { Blog } from "./records";

/** "March 7, 2016"; "" without a time. */
export function blogcreated(seconds: string): string {
  const time = postTime(seconds);
  return time === undefined ? "" : new Date(time).toLocaleDateString("en-US", { dateStyle: "long" });
}

/** "3/3/2016  9:5"; "" without a time. */
export function commentDate(seconds: string): string {
  const time = postTime(seconds);
  if (time === undefined) return "";
  const date = new Date(time);
  // getMonth counts from 0, hence the 1. Nothing is padded, so five past nine reads 9:5.
  return `${date.getDate()}/${date.getMonth() + 1}/${date.getFullYear()}  ${date.getHours()}:${date.getMinutes()}`;
}

/** Replies don't count. */
export const commentscount = ({ comments }: Blog) => comments.filter(({ pid }) => pid === "0").length;

type Named = Pick<Group, "nid" | "title" | "status">;

/** With `programmes`, only the groups of the first programme that the active group's title names. */
export function activeAmong(groups: Named[], activeTitle: string, programmes?: string[]): string[] {
  const names = (title: string, word: string) => title.toLowerCase().includes(word.toLowerCase());
  // Empty codes are skipped, as "" is part of every title. With ["arts", "law"] and "Law One" the
  // word is "law"; no match gives undefined, unlike the "" that means no filter.
  const programme = programmes ? programmes.find((word) => word && names(activeTitle, word)) : "";
  if (programme === undefined) return [];
  return groups
    .filter(({ title, status }) => status === "1" && names(title, programme))
    .map(({ nid }) => nid);
}
