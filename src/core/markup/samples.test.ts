/*
 * Draws markup through the sanitizer and template code into a real page, then checks what the
 * browser makes of it. The formula tests go through drawing, typesetting and reading back by
 * position and size; the later ones measure lists, paragraphs, pictures and tables. Drawn places
 * stay in the document, so waits and queries on the whole document also cover those of earlier
 * tests. Formulas have to be typeset, and wherever sizes are measured the fonts loaded, before
 * anything is read.
 */
import { html } from "lit-html";
import { expect, test } from "vitest";
import { safeHtml } from "./safehtml";
import { drawTemplate } from "./templates";
import "../../styles/index.css";

/**
 * What a student reads, from where it stands: "^{2}" is small and raised, "_{2}" small and lowered, "⏎" a new line
 * within a formula. A picture reads as its name.
 */
function read(place: Element): string {
  // Elements are visited as well as text, since a picture's name is in its alt attribute. Nodes
  // come in document order, which is the order of the result.
  const nodes = document.createTreeWalker(place, NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT);
  const parts: { text: string; size: number; middle: number }[] = [];
  while (nodes.nextNode()) {
    const { currentNode: node } = nodes;
    const parent = node.parentElement;
    const text = node instanceof Element ? node.getAttribute("alt") : node.textContent;
    // Elements without an alt give null and drop out here, as do blank texts. The MathML kept for
    // screen readers is skipped, or each formula would be read twice.
    if (!parent || !text?.trim() || parent.closest("mjx-assistive-mml")) continue;
    // A text node has no box of its own to ask for, so a range around it gives its position.
    const range = document.createRange();
    range.selectNode(node);
    const { top, bottom } = range.getBoundingClientRect();
    parts.push({
      text,
      size: Number.parseFloat(getComputedStyle(parent).fontSize),
      middle: (top + bottom) / 2,
    });
  }
  // The largest letters set the normal size; anything below nine tenths of it counts as small.
  const size = Math.max(...parts.map((part) => part.size));
  const isSmall = (part: { size: number }) => part.size < 0.9 * size;
  // The height of the first full-size part is the reference, wherever it stands: in "^{14}C" the
  // small 14 comes first, but is raised only in relation to the C.
  const line = parts.find((part) => !isSmall(part))?.middle ?? 0;
  const signs = parts.map((part) => {
    if (isSmall(part)) return `${part.middle < line ? "^" : "_"}{${part.text}}`;
    // Each full-size part whose middle lies more than one letter size below the first line gets
    // the sign, so with 16px letters a part 20px lower reads as "⏎b", while a slight shift stays
    // on the line.
    return part.middle > line + size ? `⏎${part.text}` : part.text;
  });
  // Neighbours on the same side become one: "^{1}^{2}" loses the "}^{" between and reads "^{12}".
  // In "^{3}H^{+}" the H keeps them apart.
  return signs.join("").replace(/(?<=\^\{[^}]*)\}\^\{|(?<=_\{[^}]*)\}_\{/g, "");
}

/**
 * Polls until no formula is left to typeset. Those marked data-plain, and the copies for screen
 * readers, remain as math elements and would keep the wait from ending. The result has to be
 * awaited.
 */
const typeset = () =>
  expect.poll(() => document.querySelector("math:not([data-plain], mjx-assistive-mml *)")).toBeNull();

const math = (content: string) => `<math xmlns="http://www.w3.org/1998/Math/MathML">${content}</math>`;
const plain = (letter: string) => `<mi mathvariant="normal">${letter}</mi>`;
/**
 * The math element counts as a level, so forty levels are 39 rows within it.
 */
const nested = (levels: number) =>
  math("<mrow>".repeat(levels - 1) + plain("x") + "</mrow>".repeat(levels - 1));

/**
 * The name labels a failure, the markup is what an author wrote, and the last part is what read()
 * has to return for it.
 */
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
  ["a page's line break", math(`${plain("a")}<br />${plain("b")}`), "a⏎b"],
  ["a page's line break within a power", math(`<msup>${plain("x")}<br />\n<mn>2</mn></msup>`), "x^{2}"],
  [
    "tags around a part",
    math(`${plain("a")}<span><mfrac><b>${plain("g")}</b><mn>2</mn></mfrac></span>`),
    "a^{g}_{2}",
  ],
  ["formatted words", math("<mtext>H<sub>2</sub><b>O</b></mtext>"), "H_{2}O"],
  ["formatted words in Hindi", math("<mtext>बल <b>का</b> मान</mtext>"), "बल का मान"],
  ["words between the parts", math("none"), "none"],
  ["a picture between the parts", math('<mtext>a</mtext><img alt="b"><mtext>c</mtext>'), "abc"],
  ["a formula within words", math(`<mtext>a ${math("<mtext>b</mtext>")}</mtext>`), "a b"],
  ["formulas between the parts", math(`${plain("a")}<math/>${math(plain("b"))}${plain("c")}`), "abc"],
  [
    "line breaks around a formula within another",
    math(`${plain("a")}<br>${math(plain("b"))}<br>${plain("c")}`),
    "a⏎b⏎c",
  ],
  ["a picture behind an empty formula", `a<math/><img alt="b">c${math("")}`, "abc"],
  [
    "a picture behind a formula without an end",
    `<math><mtext>a</mtext> b<img alt="c">${math("<mtext>d</mtext>")}`,
    "a bcd",
  ],
  ["a power without its exponent", math(`<msup>${plain("x")}</msup><mo>+</mo>${plain("y")}`), "x+y"],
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
    // All formulas are drawn first, so that one wait serves them all. The places keep the order of
    // FORMULAS, which the comparison below relies on.
    const places = FORMULAS.map(([, markup]) => {
      const place = document.body.appendChild(document.createElement("div"));
      drawTemplate(html`${safeHtml(markup, profile)}`, place);
      return place;
    });
    await typeset();
    // A late font would still change the sizes and positions that read() measures.
    await document.fonts.ready;
    // Each reading is paired with its name, so that a difference shows which formula it belongs
    // to.
    expect(places.map((place, at) => [FORMULAS[at][0], read(place)])).toEqual(
      FORMULAS.map(([name, , reads]) => [name, reads]),
    );
    // Readable text alone is not enough: the typesetter must not have reported an error, and no id
    // may remain within drawn markup.
    expect(document.querySelector("[data-mjx-error], .markup [id]")).toBeNull();
  },
);

/**
 * The "u" flag matches whole characters instead of UTF-16 halves. A vowel sign is a character too,
 * so it gets an element of its own, apart from its consonant.
 */
const letters = (word: string) => word.replace(/./gu, "<mi>$&</mi>");

// Letters join across neighbouring elements, even into the base of a power, as "त्रिज्य" and "ा"
// do. An operator, a Latin letter, or a place with its own meaning, such as an exponent, separates
// them.
test.each([
  [letters("शक्ति"), ["शक्ति"]],
  [`<mi>π</mi>${letters("त्रिज्य")}<msup><mi>ा</mi><mn>2</mn></msup>`, ["त्रिज्या"]],
  [`${letters("बल")}<mo>×</mo>${letters("त्वरण")}`, ["बल", "त्वरण"]],
  [`${letters("बल")}<mo>&nbsp;</mo>${letters("का")}`, ["बल", "का"]],
  ["<mi>क</mi><mi>x</mi><mi>ख</mi>", ["क", "ख"]],
  ["<msup><mi>क</mi><mi>ख</mi></msup>", ["क", "ख"]],
  ["<mfenced><mi>क</mi><mi>ख</mi></mfenced>", ["क", "ख"]],
])("the letters of %s join to %j", async (markup, words) => {
  // The parent is taken before the wait, because typesetting puts other elements in the place of
  // the math element that draw() returns.
  const formula = draw(math(markup)).parentElement;
  await typeset();
  // MathJax puts signs that its own fonts lack into mjx-utext elements, so there has to be one for
  // each joined word.
  expect(Array.from(formula?.querySelectorAll("mjx-utext") ?? [], (word) => word.textContent)).toEqual(words);
});

/**
 * Its own shape is 80 by 20, a ratio of 4, which the picture tests count on. As a data address it
 * needs no server.
 */
const WIDE = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" width="80" height="20"/>')}`;

/**
 * Gives the first element of the drawn markup; its parent is the .markup box. The cast hides a
 * null, so the markup has to leave at least one element.
 */
function draw(markup: string): HTMLElement {
  const place = document.body.appendChild(document.createElement("div"));
  drawTemplate(html`${safeHtml(markup, "content")}`, place);
  return place.querySelector(".markup > *") as HTMLElement;
}

test.each([
  ["<ol type='a'><li>First</li></ol>", "lower-alpha"],
  ["<ol type='I' start='4'><li>First</li></ol>", "upper-roman"],
  ["<ol><li>First</li></ol>", "decimal"],
  ["<ul><li>First</li></ul>", "disc"],
])("the labels of %s are %s", (markup, labels) => {
  expect(getComputedStyle(draw(markup)).listStyleType).toBe(labels);
});

test("a long label of a list has room", () => {
  // The list starts at 8 because VIII is a long numeral. A label drawn by the browser can't be
  // measured, so a span with the same text stands in for it, in the list's own font.
  const list = draw("<ol type='I' start='8'><li>First</li></ol>");
  const label = list.appendChild(document.createElement("span"));
  label.append("VIII. ");
  expect(Number.parseFloat(getComputedStyle(list).paddingLeft)).toBeGreaterThan(label.offsetWidth);
});

// Some margins are too small for their indent: .25in is 24px and -36pt is -48px, which would start
// the text 24px left of the box. Others, such as .5in with -.25in, have room already.
test.each([
  "text-indent:-.25in",
  "text-indent: -18pt; margin-left: 0in",
  "margin-left:.5in;text-indent:-.25in",
  "margin-left:.25in;text-indent:-36pt",
  "margin:auto;text-indent:-.25in;padding:0in",
])("a label that hangs by %s stays in sight", (style) => {
  const paragraph = draw(`<p style="${style}">(a) First</p>`);
  // The paragraph's own box doesn't show the indent of its first line; the box around its text
  // does.
  const label = document.createRange();
  label.selectNodeContents(paragraph);
  // Without a parent the comparison is with NaN, which fails rather than passes.
  expect(label.getBoundingClientRect().left).toBeGreaterThanOrEqual(
    paragraph.parentElement?.getBoundingClientRect().left ?? Number.NaN,
  );
});

test.each([
  ['width="800" height="200"', 4],
  ['style="width:800px;height:200px"', 4],
  ['style="height:40px"', 4],
  ['height="40"', 4],
])("a picture with %s keeps its shape", async (size, shape) => {
  const picture = draw(`<img ${size} src="${WIDE}">`) as HTMLImageElement;
  // Until the picture is decoded its natural size isn't known, and the layout can't derive a width
  // from a height.
  await picture.decode();
  const { width, height } = picture.getBoundingClientRect();
  expect(width / height).toBeCloseTo(shape, 1);
  // The natural height is 20, so a picture that merely ignored its given size would have the right
  // shape but fail here.
  expect(height).toBeGreaterThan(30);
});

// At a ratio of 4, a height of 25 gives a width of 100. Only the last case names a width in
// pixels, and that one stands, though it distorts the picture.
test.each([
  ['style="height:25px;width:auto"', 100],
  ['width="auto" height="25"', 100],
  ['width="100%" style="height:25px;width:auto"', 100],
  ['style="height:25px;width:50px"', 50],
])("a picture with %s is %d pixels wide", async (size, width) => {
  const picture = draw(`<img ${size} src="${WIDE}">`) as HTMLImageElement;
  await picture.decode();
  expect(picture.getBoundingClientRect().width).toBe(width);
});

test("a wide table scrolls by itself, and the text around it stays", () => {
  const table = draw(`<table><tr>${"<td>Dimension</td>".repeat(9)}</tr></table>`);
  // Content wider than its box means that the box overflows: the table must, its surroundings must
  // not.
  const sizes = [table, table.parentElement as HTMLElement].map((box) => box.scrollWidth > box.clientWidth);
  expect(sizes).toEqual([true, false]);
});

test("a swipe on a formula moves the page up and down, and a wide formula sideways", async () => {
  const box = draw(`<p>${math(`<mn>${"1234567890".repeat(6)}</mn>`)}</p>`).parentElement as HTMLElement;
  await typeset();
  await document.fonts.ready;
  const { overflowX, overflowY } = getComputedStyle(box);
  // Each entry is false unless the content really exceeds the box in that direction, so the styles
  // count only where they have an effect.
  const scrolls = [
    box.scrollWidth > box.clientWidth && overflowX,
    box.scrollHeight > box.clientHeight && overflowY,
  ];
  // With "auto" for one direction, CSS turns a "visible" other one into "auto" too. It has to be
  // "hidden", or the box could catch an upward swipe meant for the page.
  expect(scrolls).toEqual(["auto", "hidden"]);
});
