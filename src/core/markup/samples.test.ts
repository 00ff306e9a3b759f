import { html } from "lit-html";
import { expect, test } from "vitest";
import { typeset } from "./mathjax";
import { safeHtml } from "./safehtml";
import { drawTemplate } from "./templates";

/**
 * What a student reads, from where it stands: "^{2}" is small and raised, "_{2}" small and lowered, "⏎" a new line
 * within a formula.
 */
function read(place: Element): string {
  const texts = document.createTreeWalker(place, NodeFilter.SHOW_TEXT);
  const parts: { text: string; size: number; middle: number }[] = [];
  while (texts.nextNode()) {
    const { data: text, parentElement: parent } = texts.currentNode as Text;
    if (!parent || !text.trim() || parent.closest("mjx-assistive-mml")) continue;
    const range = document.createRange();
    range.selectNode(texts.currentNode);
    const { top, bottom } = range.getBoundingClientRect();
    parts.push({
      text,
      size: Number.parseFloat(getComputedStyle(parent).fontSize),
      middle: (top + bottom) / 2,
    });
  }
  const size = Math.max(...parts.map((part) => part.size));
  const isSmall = (part: { size: number }) => part.size < 0.9 * size;
  const line = parts.find((part) => !isSmall(part))?.middle ?? 0;
  const signs = parts.map((part) => {
    if (isSmall(part)) return `${part.middle < line ? "^" : "_"}{${part.text}}`;
    return part.middle > line + size ? `⏎${part.text}` : part.text;
  });
  return signs.join("").replace(/(?<=\^\{[^}]*)\}\^\{|(?<=_\{[^}]*)\}_\{/g, "");
}

const math = (content: string) => `<math xmlns="http://www.w3.org/1998/Math/MathML">${content}</math>`;
const plain = (letter: string) => `<mi mathvariant="normal">${letter}</mi>`;
const nested = (levels: number) =>
  math("<mrow>".repeat(levels - 1) + plain("x") + "</mrow>".repeat(levels - 1));

const FORMULAS: [name: string, markup: string, reads: string][] = [
  ["a power", math(`<msup>${plain("x")}<mn>12</mn></msup>`), "x^{12}"],
  [
    "a mass number",
    math(`<mmultiscripts>${plain("C")}<mprescripts/><none/><mn>14</mn></mmultiscripts>`),
    "^{14}C",
  ],
  [
    "a charge behind an empty place",
    math(`<mmultiscripts>${plain("H")}<none/><mo>+</mo><mprescripts/><none/><mn>3</mn></mmultiscripts>`),
    "^{3}H^{+}",
  ],
  ["a line break", math(`${plain("a")}<mspace linebreak="newline"/>${plain("b")}`), "a⏎b"],
  [
    "the older names of bold and upright",
    math(`<mi fontweight="bold">F</mi><mi fontstyle="normal">N</mi>`),
    "𝑭N",
  ],
  ["an absolute value", math(`<mfenced open="|" close="|">${plain("x")}</mfenced>`), "|x|"],
  ["a fraction", math(`<mo>=</mo><mfrac>${plain("g")}<mn>2</mn></mfrac>`), "=^{g}_{2}"],
  [
    "a power of a styled part",
    math(`<msup><mstyle>${plain("a")}${plain("b")}</mstyle><mn>2</mn></msup>`),
    "ab^{2}",
  ],
  [
    "a formula with its source text",
    math(`<semantics>${plain("x")}<annotation encoding="TeX">x_0</annotation></semantics>`),
    "x",
  ],
  ["forty levels", nested(40), "x"],
  ["words in a formula of too many levels", nested(500), "x"],
];

test.each(["content", "post"] as const)(
  "formulas of a %s read as their authors wrote them",
  async (profile) => {
    const places = FORMULAS.map(([, markup]) => {
      const place = document.body.appendChild(document.createElement("div"));
      drawTemplate(html`${safeHtml(markup, profile)}`, place);
      return place;
    });
    await typeset(document.body);
    await document.fonts.ready;
    expect(places.map((place, at) => [FORMULAS[at][0], read(place)])).toEqual(
      FORMULAS.map(([name, , reads]) => [name, reads]),
    );
    expect(document.querySelector("[data-mjx-error], .markup [id]")).toBeNull();
  },
);
