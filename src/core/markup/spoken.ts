import { WORDS } from "./cleanformulas";

/** How the parts of a formula are read out; those of any other element follow each other. */
const READ: Record<string, (...parts: string[]) => string> = {
  mfrac: (above, below) => `${above} over ${below}`,
  mroot: (base, degree) => `root ${degree} of ${base}`,
  msqrt: (...parts) => `root of ${parts.join(" ")}`,
  msub: (base, index) => `${base} sub ${index}`,
  msubsup: (base, index, power) => `${base} sub ${index} to the power ${power}`,
  msup: (base, power) => `${base} to the power ${power}`,
};

export function spokenFormula(part: Element): string {
  if (WORDS.test(part.localName)) return part.textContent?.trim() ?? "";
  const parts = Array.from(part.children, spokenFormula);
  return READ[part.localName]?.(...parts) ?? parts.join(" ");
}
