/** How the parts of a formula are read out; those of any other element follow each other. */
const WORDS: Record<string, (...parts: string[]) => string> = {
  mfrac: (above, below) => `${above} over ${below}`,
  mroot: (base, degree) => `root ${degree} of ${base}`,
  msqrt: (...parts) => `root of ${parts.join(" ")}`,
  msub: (base, index) => `${base} sub ${index}`,
  msubsup: (base, index, power) => `${base} sub ${index} to the power ${power}`,
  msup: (base, power) => `${base} to the power ${power}`,
};

export function spokenFormula(part: Element): string {
  const parts = Array.from(part.children, spokenFormula);
  if (!parts.length) return part.textContent?.trim() ?? "";
  return WORDS[part.localName]?.(...parts) ?? parts.join(" ");
}
