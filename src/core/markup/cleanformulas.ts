/** One that is a single tag is whole. One without an end reaches to the next, so that nothing is searched twice. */
const FORMULA = /<math\b(?![^<>]*\/>)(?:(?!<math\b).)*?(<\/math\s*>|(?=<math\b)|$)/gis;
/** A formula without an end gets it behind the last tag of a part, unless the next formula stands in its words. */
const PARTS = /^.*<(\/?m\w+)\b[^<>]*>/is;
const TAG = /<(\/?)([a-z][\w-]*)[^<>]*>/gi;
const PART_OF_FORMULA = /^(m|none$|semantics$|annotation)/i;
/** The names of parts that hold words, which may be formatted. */
export const WORDS = /^m([inos]|text)$/i;

/**
 * Takes the tags of ordinary text from between the parts of formulas. At such a tag a browser ends the formula, and the
 * sanitiser drops the rest of it. Line breaks and pictures stay.
 */
export function wholeFormulas(markup: string): string {
  return markup.replace(FORMULA, (formula, end) => {
    if (!end) return formula.replace(PARTS, (parts, last) => (WORDS.test(last) ? parts : `${parts}</math>`));
    let isInWords = false;
    return formula.replace(TAG, (tag, closes, name) => {
      if (WORDS.test(name)) isInWords = !closes && !tag.endsWith("/>");
      if (isInWords || PART_OF_FORMULA.test(name)) return tag;
      if (/^img$/i.test(name)) return `<mtext>${tag}</mtext>`;
      return /^br$/i.test(name) ? '<mspace linebreak="newline"></mspace>' : "";
    });
  });
}

/** A part of a formula that lies deeper than any real one. The browser breaks down over what is drawn for it. */
const TOO_DEEP = `math${" > *".repeat(41)}`;

/** Their parts mean something by their order, in which a line break would take a place. */
const ORDERED = ":is(mfrac, mroot, msub, msup, msubsup, munder, mover, munderover, mmultiscripts)";

/** Scripts of India, whose letters join. The typesetter sets signs side by side, but leaves words to the device's font. */
const JOINED = /[\u0900-\u0dff]/;

/** Changes what the typesetter can't cope with. */
export function prepareFormulas(box: Element): void {
  for (const part of box.querySelectorAll(TOO_DEEP)) {
    const formula = part.closest("math");
    formula?.replaceWith(formula.textContent ?? "");
  }
  for (const space of box.querySelectorAll(`${ORDERED} > mspace[linebreak]`)) space.remove();
  for (const part of box.querySelectorAll("math, math *")) {
    if (!part.namespaceURI?.endsWith("MathML")) continue;
    if (!WORDS.test(part.localName)) nameWords(part);
    else if (JOINED.test(part.textContent ?? "")) part.replaceWith(asWords(...part.childNodes));
    // Formatted words stay one text, with the spaces between them.
    else if (part.firstElementChild) wrap(part);
  }
}

/** Words that stand between the parts of a formula would make an error of it. */
function nameWords(part: Element): void {
  for (const node of part.childNodes) {
    if (node instanceof Text && node.data.trim()) node.replaceWith(asWords(node.data));
  }
}

function asWords(...content: (Node | string)[]): Element {
  const words = document.createElementNS("http://www.w3.org/1998/Math/MathML", "mtext");
  words.append(...content);
  return words;
}

function wrap(part: Element): void {
  const whole = document.createElement("span");
  whole.append(...part.childNodes);
  part.append(whole);
}
