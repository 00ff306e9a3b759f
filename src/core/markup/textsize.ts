type Style = Record<string, string>;

/** The parts of the typesetter that know sizes. */
export interface Sizes {
  /** In pixels. */
  adaptor: { fontSize(node: Element): number };
  output: { font: object };
}

/** Puts fonts into a style sheet, also those of rare signs, which come with the first of them. */
type DeclareFonts = (styles: object, fonts: Record<string, Style>, url: string) => void;

/**
 * The typesetter gives each sign its place in "em", and the system's text size enlarges letters, but no "em". So its
 * fonts keep their size, and it enlarges a formula by itself to the height of the text around it.
 */
export function followTextSize({ adaptor, output }: Sizes): void {
  const factor = textSize();
  if (factor === 1) return;
  document.documentElement.style.setProperty("--text-size", `${factor}`);
  const enlargedSize = adaptor.fontSize.bind(adaptor);
  adaptor.fontSize = (node) => enlargedSize(node) / factor;
  const family = output.font.constructor as unknown as { addFontURLs: DeclareFonts };
  const declare = family.addFontURLs.bind(family);
  family.addFontURLs = (styles, fonts, url) => {
    for (const font of Object.values(fonts)) font["size-adjust"] = `${100 / factor}%`;
    declare(styles, fonts, url);
  };
}

/** How much the system enlarges letters. */
export function textSize(): number {
  const probe = document.body.appendChild(document.createElement("p"));
  probe.style.cssText = "display: none; width: 1em";
  const { fontSize, width } = getComputedStyle(probe);
  const factor = Number.parseFloat(fontSize) / Number.parseFloat(width);
  probe.remove();
  return factor;
}
