// A build may tell its learners apart by four keywords in the titles of their groups.

/** A keyword's key is its first word. */
const keyOf = (keyword = "") => keyword.split(" ")[0] ?? "";

/** The key of the first keyword in the first title that has one. */
export function getUserParentGroupTitle(
  titles: readonly string[],
  keywords: readonly string[],
): string | undefined {
  const [found] = titles.flatMap((title) => keywords.filter((word) => title.toLowerCase().includes(word)));
  return found && keyOf(found);
}

/** The second keyword stands for the main course, as does none. Only that has help, and all the slides. */
export const isMainCourse = (key: string | undefined, keywords: readonly string[]) =>
  !key || key === keyOf(keywords[1]);

export function getCaurouselImagesOnGroups(
  images: readonly string[],
  key: string | undefined,
  keywords: readonly string[],
): string[] {
  return images
    .filter((_, place) => isMainCourse(key, keywords) || (place !== 5 && place !== 6))
    .map((address) => address.replace("groupName", key ?? keyOf(keywords[1])));
}
