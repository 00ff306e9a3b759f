export interface Adaptor {
  /** In pixels. */
  fontSize(node: Element): number;
}

/**
 * The typesetter gives each sign its place in "em", and the system's text size enlarges letters, but no "em". So its
 * fonts keep their size, and it enlarges a formula by itself to the height of the text around it.
 */
export function followTextSize(adaptor: Adaptor): void {
  const factor = textSize();
  if (factor === 1) return;
  document.documentElement.style.setProperty("--text-size", `${factor}`);
  const enlargedSize = adaptor.fontSize.bind(adaptor);
  adaptor.fontSize = (node) => enlargedSize(node) / factor;
  // Those of rare signs come with the first of them.
  document.fonts.addEventListener("loading", () => {
    for (const font of document.fonts) {
      if (font.family.startsWith("MJX")) Object.assign(font, { sizeAdjust: `${100 / factor}%` });
    }
  });
}

/** How much the system enlarges letters. */
function textSize(): number {
  const probe = document.body.appendChild(document.createElement("p"));
  probe.style.cssText = "display: none; width: 1em";
  const { fontSize, width } = getComputedStyle(probe);
  const factor = Number.parseFloat(fontSize) / Number.parseFloat(width);
  probe.remove();
  return factor;
}
