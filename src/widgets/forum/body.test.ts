import { render } from "lit-html";
import { expect, onTestFinished, test } from "vitest";
import { sampleQuestions } from "../../../device/content/forum";
import { device } from "../../../device/test";
import { type Links, postBody, questionTitle } from "./body";

function draw(markup: string, links: Links): HTMLElement {
  const place = document.body.appendChild(document.createElement("div"));
  onTestFinished(() => place.remove());
  render(postBody(markup, links), place);
  return place;
}

test("of a hostile post only words and a link are left", () => {
  const elements = [...draw(sampleQuestions(0)[1].body, "anywhere").querySelectorAll(".markup *")];
  const left = elements.map((element) => [element.localName, ...element.getAttributeNames()].join(" "));
  expect(left).toEqual(["p", "a", "a", "b"]);
});

test.each<[string, Links, tapped: string, opened: string[]]>([
  ["<p>See https://a.example/x?a=1&amp;b=2.</p>", "answer", "a", ["https://a.example/x?a=1&b=2"]],
  [
    '<a href="a.example">1</a><a href="http://b.example">2</a>',
    "answer",
    "a:last-of-type",
    ["http://a.example"],
  ],
  ["<p>See https://a.example</p>", "answer", "p", []],
  ["<p>See https://a.example</p>", "anywhere", "p", ["https://a.example"]],
  ["<p>See https://a.example</p>", "none", "a", []],
  ['<a href="tel:900">Call</a>', "anywhere", "a", ["http://tel:900"]],
  ["file:///data/secret", "anywhere", "a", []],
  ['<img src="/device/media/lens.svg" href="tel:900">', "anywhere", "img", []],
])("%s as %s: a tap on %s opens %j", (markup, links, tapped, opened) => {
  (draw(markup, links).querySelector(tapped) as HTMLElement).click();
  expect(device.calls("openBrowser").map(({ values }) => values[0])).toEqual(opened);
});

test.each([
  ['<p>"Why"</p>', '<p>"Why"</p>'],
  ['<p>"Why"\n<img\nsrc="/a.png"></p>', "'Why'"],
  ['<p><img id="x" src="/a.png"></p>', "<p>/a.png</p>"],
  ['See <A href="x">this</A>', "See this"],
  ['<a href="x">Why</a><script>run()</script><STYLE>\np{}</STYLE>?', "Why?"],
  ['<a href="x">&lt;b> &lt</a>b>', "&lt;b&gt; &lt;b&gt;"],
])("a card shows %j as %j", (body, title) => {
  expect(questionTitle(body)).toBe(title);
});

/** Drawn as they are, each of them would keep the page busy until the test has run out of time. */
test("a post of endless tags takes no time, and shows its words", () => {
  const repeated = ["<a ", "<b>", "<b></x>", "<brx>", "<a href=x><p>"].map((tag) =>
    tag.repeat(1_000_000 / tag.length),
  );
  const formatting = Array.from({ length: 1000 }, (_, at) => `<b a${at}>`).join("");
  const others = [`<math><${"m".repeat(1_000_000)}</math>`, `<p>${formatting}${"<p><br>".repeat(1000)}`];
  for (const tags of [...repeated, ...others]) {
    const title = questionTitle(`Why${tags}`);
    expect(draw(title, "none").textContent).toBe("Why");
  }
});

test("of a post with endless attributes only the words are left", () => {
  const attributes = Array.from({ length: 101 }, (_, at) => `a${at}`).join(" ");
  const post = draw(`<p ${attributes}>Why</p>`, "none");
  expect([post.textContent, post.querySelector("p")]).toEqual(["Why", null]);
});

test("a post of endless formulas shows its words", () => {
  const post = (formulas: number) => `Why ${"<math><mi>x</mi><mn>2</mn></math>".repeat(formulas)}?`;
  const sizes = [1000, 1001].map((formulas) => {
    const body = draw(post(formulas), "none").querySelector(".markup") as HTMLElement;
    return [body.querySelectorAll("math").length, body.textContent?.slice(0, 8)];
  });
  expect(sizes).toEqual([
    [1000, "Why x2x2"],
    [0, "Why x2x2"],
  ]);
});

test("a line break in a formula leaves it whole", () => {
  const formula = draw("<math><mi>x</mi><br /><mo>=</mo><mn>2</mn></math>", "none").querySelector("math");
  expect(formula?.textContent).toBe("x=2");
});

test("an address within a formula is no link", () => {
  const formula = "<math><mtext>http://a.example</mtext></math>";
  expect(draw(formula, "anywhere").querySelector("a")).toBeNull();
});
