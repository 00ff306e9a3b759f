import { type App, expect, road } from "./kit";

/**
 * Runs in the page. The texts with a line that a box cuts through, the words that go on in the next line, the parts of
 * the page that leave the window, and the buttons whose words reach into what stands beside them.
 */
function findCut() {
  const found: string[] = [];
  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const range = new Range();
    range.selectNodeContents(texts.currentNode);
    const lines = [...range.getClientRects()];
    for (let box = texts.currentNode.parentElement; box; box = box.parentElement) {
      const { bottom } = box.getBoundingClientRect();
      const isCut = lines.some(
        ({ top, height }) => top + 0.2 * height < bottom && bottom < top + 0.8 * height,
      );
      if (isCut && /hidden|clip/.test(getComputedStyle(box).overflowY)) found.push(`${range}`);
    }
    for (const { 0: word, index } of range.toString().matchAll(/[^\s-]+/g)) {
      range.setStart(texts.currentNode, index);
      range.setEnd(texts.currentNode, index + word.length);
      const tops = new Set(Array.from(range.getClientRects(), ({ top }) => top));
      if (tops.size > 1) found.push(`${word} is broken`);
    }
  }
  for (const { id, scrollWidth, clientWidth } of document.querySelectorAll("#wrapper, #footer_menu")) {
    if (scrollWidth > clientWidth) found.push(`${id} is ${scrollWidth} wide`);
  }
  for (const { textContent, scrollWidth, clientWidth } of document.querySelectorAll("button")) {
    if (scrollWidth > clientWidth + 2) found.push(`${textContent} leaves its button`);
  }
  return found;
}

/** Runs in the page. Whether each sign of a formula is as wide as the room that it has. */
async function measureSigns() {
  await document.fonts.ready;
  return Array.from(document.querySelectorAll("mjx-c"), (sign) => {
    const range = new Range();
    range.selectNodeContents(sign);
    const [room, taken] = [sign, range].map((part) => part.getBoundingClientRect().width);
    return { sign: sign.textContent, fits: Math.abs(room - taken) < 1 };
  });
}

/** As the system's text size does, it enlarges letters, but no length in "em". The last size stays. */
const tryTextSizes = `(async () => {
  const found = [];
  for (const size of [115, 130, 200]) {
    document.documentElement.style.textSizeAdjust = size + "%";
    // What measures the text does so before the second frame.
    for (const _ of "12") await new Promise(requestAnimationFrame);
    found.push(...(${findCut})());
  }
  return found;
})()`;

async function seesAll(app: App, text: string) {
  await expect(app.text(text)).toBeVisible();
  // What folds takes its new height at once, not while it is looked at.
  await app.page.emulateMedia({ reducedMotion: "reduce" });
  expect(await app.page.evaluate(tryTextSizes), text).toEqual([]);
}

road("large letters stay whole and within the window, and a formula keeps its signs apart", async (app) => {
  await app.signIn();
  await seesAll(app, "Chemistry");
  await app.tap("Notifications");
  await seesAll(app, "Read More");
  await app.back();
  await app.tap(/^Test$/);
  await seesAll(app, "Weekly Tests");
  await app.tap(/^Learn$/);
  await app.tap("Physics", "Electric Charges and Fields", /^Test$/);
  await seesAll(app, "Every Kind of Question");
  await app.tap(app.page.locator("li", { hasText: "Every Kind of Question" }).getByRole("button").first());
  await app.tap("Continue");
  await expect(app.page.locator("mjx-c").first()).toBeVisible();
  const signs = await app.page.evaluate(measureSigns);
  expect(signs.filter(({ fits }) => !fits)).toEqual([]);
});

road("a book's lines keep their places, and so its letters their size", async (app) => {
  await app.signIn();
  await app.tap("Physics", "Electric Charges and Fields", "Ebooks", "24 Pages");
  const heading = app.page
    .frameLocator("#ebookview-frame")
    .getByRole("heading", { name: "Page 1", exact: true });
  const [usual, enlarged] = await heading.evaluate((heading) =>
    ["100%", "200%"].map((size) => {
      document.documentElement.style.setProperty("text-size-adjust", size);
      dispatchEvent(new Event("resize"));
      return Number.parseFloat(getComputedStyle(heading).fontSize);
    }),
  );
  expect(enlarged).toBeCloseTo(usual);
});

road(
  "in the store large words on buttons stay clear of each other, and a folded text ends with a whole line",
  async (app) => {
    await app.signIn("online@example.com");
    await app.tap(/^Explore$/);
    await seesAll(app, "FULL COURSES");
    await app.tap("FULL COURSES");
    await seesAll(app, "REQUEST A CALLBACK");
    await app.tap("Medical, Class XII");
    await seesAll(app, "+ MORE");
  },
  { settings: { SSO_ECOMMERCE: false } },
);
