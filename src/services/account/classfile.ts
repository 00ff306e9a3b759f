import { settings } from "../../config/settings";
import type { Banner, BannerFile, SolutionFile } from "./user";

/** The title by which a student's class and stream are looked up: that of the chosen group, else of Class XI. */
export function classText(titles: readonly string[], chosen?: string): string {
  const isEleventh = (title: string) => title.includes("Class XI") && !title.includes("Class XII");
  const fits = (title: string) =>
    chosen === undefined ? titles.length === 1 || isEleventh(title) : chosen.includes(title);
  return titles.filter(fits).at(-1) ?? "";
}

/** The last stream that fits counts. */
export function bannersFor(file: BannerFile, text: string): Banner[] {
  const base = settings.APP_BANNER_URL;
  const banners = fitting(file, text).at(-1)?.bannersdata ?? [];
  return banners.map((entry) =>
    entry.banner.includes(base) ? entry : { ...entry, banner: base + entry.banner },
  );
}

/** The first stream that fits counts. */
export function solutionsFor(file: SolutionFile, text: string) {
  return fitting(file, text)[0]?.solutions;
}

/** The streams that fit, of the first class that has any. */
function fitting<Entry extends { stream: string }>(
  file: { classes: Record<string, Entry[]>[] },
  text: string,
): Entry[] {
  const classes = file.classes
    .flatMap((entry) => Object.entries(entry))
    .filter(([name]) => text && text.includes(name));
  const fits = ({ stream }: Entry) => text.toUpperCase().includes(stream.toUpperCase());
  return classes.map(([, streams]) => streams.filter(fits)).find(({ length }) => length) ?? [];
}
