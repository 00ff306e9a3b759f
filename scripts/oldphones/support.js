import data from "@mdn/browser-compat-data/forLegacyNode";

export const OLDEST_CHROME = 95;

export const { api, css } = data;

/** The first Chrome for Android that has a feature under its plain name; undefined when none has it. */
export function since(feature) {
  const versions = [feature?.__compat?.support.chrome_android ?? []]
    .flat()
    .filter(({ prefix, alternative_name, flags }) => !prefix && !alternative_name && !flags)
    .map(({ version_added }) => Number.parseFloat(String(version_added).replace("≤", "")))
    .filter(Number.isFinite);
  return versions.length ? Math.min(...versions) : undefined;
}

export const isNewer = (feature) => since(feature) > OLDEST_CHROME;
