/** Where a formula begins or ends. One that is a single tag is whole. */
const BOUND = /<(\/?)math(?![\w-])[^<>]*(?<!\/)>/gi;
/** From where one begins to the next, so that nothing is searched twice. */
const FORMULA = /<math\b(?:(?!<math\b).)*/gis;
/** A formula without an end gets it behind the last tag of a part, unless the next formula stands in its words. */
const PARTS = /^.*<(\/?m\w+)\b[^<>]*>/is;
/** The whole name, or an endless tag would be searched again from each of its letters. */
const TAG = /<(\/?)([a-z][\w-]*)(?![\w-])[^<>]*>/gi;
const PART_OF_FORMULA = /^(m|none$|semantics$|annotation)/i;
/** The names of parts that hold words, which may be formatted. */
export const WORDS = /^m([inos]|text)$/i;

/**
 * Takes the tags of ordinary text from between the parts of formulas. At such a tag a browser ends the formula, and the
 * sanitiser drops the rest of it. Line breaks and pictures stay.
 */
export function wholeFormulas(markup: string): string {
  const open = openFormulas(markup);
  /** Those around a tag, the innermost last. */
  const around: { isInWords: boolean }[] = [];
  return markup.replace(FORMULA, (piece, at) => {
    if (open.has(at))
      return piece.replace(PARTS, (parts, last) => (WORDS.test(last) ? parts : `${parts}</math>`));
    return piece.replace(TAG, (tag, closes, name) => {
      const isWhole = tag.endsWith("/>");
      if (/^math$/i.test(name) && !isWhole) {
        if (closes) around.pop();
        else around.push({ isInWords: false });
      }
      const formula = around.at(-1);
      if (!formula) return tag;
      if (WORDS.test(name)) formula.isInWords = !closes && !isWhole;
      if (formula.isInWords || PART_OF_FORMULA.test(name)) return tag;
      if (/^img$/i.test(name)) return `<mtext>${tag}</mtext>`;
      return /^br$/i.test(name) ? '<mspace linebreak="newline"></mspace>' : "";
    });
  });
}

/** Where those without an end begin. One that lies within another is no end of that. */
function openFormulas(markup: string): Set<number> {
  const open: number[] = [];
  for (const { index, 1: closes } of markup.matchAll(BOUND)) {
    if (closes) open.pop();
    else open.push(index);
  }
  return new Set(open);
}

/** A part of a formula that lies deeper than any real one. The browser breaks down over what is drawn for it. */
const TOO_DEEP = `math${" > *".repeat(41)}`;

/** Their parts mean something by their order, in which a line break would take a place. */
const ORDERED = ":is(mfenced, mfrac, mroot, msub, msup, msubsup, munder, mover, munderover, mmultiscripts)";

const MATHML = "http://www.w3.org/1998/Math/MathML";

/** Scripts of India, whose letters join. The typesetter sets signs side by side, but leaves words to the device's font. */
const JOINED = /[\u0900-\u0dff]/;
/** Nothing but such letters, and the invisible signs that part or join them. */
const LETTERS = /^[\u0900-\u0dff\u200c\u200d]+$/;

/** Changes what the typesetter can't cope with. */
export function prepareFormulas(box: Element): void {
  for (const part of box.querySelectorAll(TOO_DEEP)) {
    const formula = part.closest("math");
    formula?.replaceWith(formula.textContent ?? "");
  }
  for (const space of box.querySelectorAll(`${ORDERED} > mspace[linebreak]`)) space.remove();
  for (const inner of box.querySelectorAll("math math")) {
    const around = inner.parentElement as Element;
    if (isMathMl(around) && !WORDS.test(around.localName))
      inner.replaceWith(newPart("mrow", inner.childNodes));
  }
  for (const part of box.querySelectorAll("math, math *")) {
    if (!isMathMl(part)) continue;
    if (!WORDS.test(part.localName)) {
      nameWords(part);
      if (!part.matches(ORDERED)) joinLetters(part);
    }
    // Formatted words stay one text, with the spaces between them.
    else if (part.firstElementChild) wrap(part);
    else if (JOINED.test(part.textContent ?? ""))
      part.replaceWith(newPart("mtext", [part.textContent ?? ""]));
  }
}

/**
 * Many editors make a part of each letter, but letters join only within one. A word's power or index stands at its last
 * letter.
 */
function joinLetters(around: Element): void {
  let word: Element | undefined;
  for (const part of [...around.children].reverse()) {
    if (word && isLetters(part)) {
      word.prepend(...part.childNodes);
      part.remove();
    } else {
      const last = part.matches("msub, msup, msubsup") ? part.firstElementChild : part;
      word = last && isLetters(last) ? last : undefined;
    }
  }
}

const isLetters = (part: Element) =>
  WORDS.test(part.localName) && !part.firstElementChild && LETTERS.test(part.textContent ?? "");

/** Words that stand between the parts of a formula would make an error of it. */
function nameWords(part: Element): void {
  for (const node of part.childNodes) {
    if (node instanceof Text && node.data.trim()) node.replaceWith(newPart("mtext", [node.data]));
  }
}

const isMathMl = (element: Element) => element.namespaceURI === MATHML;

function newPart(name: "mrow" | "mtext", content: Iterable<Node | string>): Element {
  const part = document.createElementNS(MATHML, name);
  part.append(...content);
  return part;
}

function wrap(part: Element): void {
  const whole = document.createElement("span");
  whole.append(...part.childNodes);
  part.append(whole);
}
