import type { TestCollection } from "../../../services/quiz/collection";

const MAIN_AND_ADVANCED = "Main & Adv";
const TO_ALL = "0";
const TO_THOSE_WITHOUT = "2";

/** What a student sees without network: the bought collections, then those that are on show. */
export function getTestCollectionsToDisplay(
  collections: readonly TestCollection[],
  subscribed: readonly string[],
): TestCollection[] {
  const kept = collections
    .filter(({ available_offline }) => available_offline === "1")
    .sort((a, b) => Number(a.visibility) - Number(b.visibility))
    .map((collection) => ({ ...collection, subscription: subscribed.includes(collection.nid) ? "1" : "0" }));
  const bought = kept.filter(({ subscription }) => subscription === "1");
  const shown = bought.length ? [TO_ALL] : [TO_ALL, TO_THOSE_WITHOUT];
  return [...bought, ...kept.filter((each) => each.subscription === "0" && shown.includes(each.visibility))];
}

/** Who prepares for both exams sees only the collections for both. The product tells, or else the groups do. */
export function collectionsOfStream(
  collections: readonly TestCollection[],
  groupnames: readonly string[],
): TestCollection[] {
  const product = collections.find(({ product }) => product)?.product;
  const isForBoth = (product ? [product] : groupnames).some((name) => name.includes(MAIN_AND_ADVANCED));
  return collections.filter(({ title }) => !isForBoth || title.includes(MAIN_AND_ADVANCED));
}
