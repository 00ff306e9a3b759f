/** One figure for each category. One colour fills all its marks; a list of them goes round. */
export interface Series {
  label: string;
  data: readonly number[];
  colours: readonly string[];
  /** The figures in words, where the height of a bar isn't what the student should read. */
  texts?: readonly string[];
}

export interface Figures {
  /** What a screen reader calls the chart. */
  title: string;
  labels: readonly string[];
  series: readonly Series[];
}

export interface BarOptions {
  legend?: boolean;
  stacked?: boolean;
  /** The widest that a bar gets, in pixels. */
  thickness?: number;
  /** Axes whose labels are left out. */
  without?: readonly ("categories" | "values")[];
  /** Pale bars with an outline in their colour. */
  outlined?: boolean;
}

export const colourAt = (colours: readonly string[], place: number) => colours[place % colours.length] ?? "";

export const figureText = ({ data, texts }: Series, place: number) =>
  texts?.[place] ?? String(data[place] ?? "");
