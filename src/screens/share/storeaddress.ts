import { APP_USER_CLASSES } from "../../config/classes";
import { settings } from "../../config/settings";

type Words = [inTitle: string, meaning: string][];

/** The order counts: "class x" is also found in "class xii". */
const CLASSES: Words = [
  ["passed", "12th Pass"],
  ["class viii", "8th Class"],
  ["class ix", "9th Class"],
  ["class xii", "12th Class"],
  ["class xi", "11th Class"],
  ["class x", "10th Class"],
];

const STREAMS: Words = [
  ["foundation", "Foundation"],
  ["jee", "JEE"],
  ["aipmt", "AIPMT"],
  ["neet", "AIPMT"],
  ["board", "Board"],
];

/** The store's page for the class and the stream that a group's title names. */
export function getBuyNowUrl(groupTitle = ""): string {
  const named = (words: Words) => words.find(([word]) => groupTitle.toLowerCase().includes(word))?.[1] ?? "";
  const { classes } = APP_USER_CLASSES;
  const streams = classes.find(({ title }) => title === named(CLASSES))?.streams;
  const stream =
    streams?.find(({ streamtitle }) => streamtitle.includes(named(STREAMS))) ?? classes[0]?.streams[0];
  return settings.SSO_DOMAIN + (stream?.buy_now ?? "");
}
