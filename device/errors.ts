import { afterEach } from "vitest";

/** The app stops errors at a method's edge and only logs them, so a test would pass over a broken screen. */
export function watchErrors() {
  let logged: unknown[][] = [];
  let expected: string[] = [];
  const fits = (values: unknown[], pattern: string) => values.join(" ").includes(pattern);

  console.error = (...values: unknown[]) => {
    logged.push(values);
  };

  afterEach(() => {
    const unexpected = logged.filter((entry) => !expected.some((pattern) => fits(entry, pattern)));
    const missing = expected.filter((pattern) => !logged.some((entry) => fits(entry, pattern)));
    logged = [];
    expected = [];
    if (unexpected.length) {
      const cause = unexpected.flat().find((value) => value instanceof Error);
      throw new Error(`Logged, but not expected:\n${unexpected.map(([text]) => text).join("\n")}`, { cause });
    }
    if (missing.length) throw new Error(`Expected, but not logged: ${missing.join(", ")}`);
  });

  return (pattern: string): void => {
    expected.push(pattern);
  };
}
