// Draws the pictures that the app finds by a name, in the hand of its icons: node scripts/pictures.js
import { mkdirSync, writeFileSync } from "node:fs";
import { dirname, extname } from "node:path";
import { chromium } from "playwright";
import { runnerImport } from "vite";
import { chromiumPath } from "./chromium.js";
import { phoneTypeface } from "./typeface.js";

/**
 * Vite loads the TypeScript module directly, so the pictures use the very paths that the app draws
 * as icons.
 */
const { drawings } = (await runnerImport("./src/core/markup/icons.ts")).module;
/**
 * The colours are looked up by the subject's id, the second entry in each row of subjects below.
 */
const { DEFAULT_SUB_COLOR, SUBJECT_COLORS_MAP } = (await runnerImport("./src/config/subjects.ts")).module;

const INK = "#10283b";
const WHITE = "#ffffff";
const BRAND = "#0077b8";
const DEEP = "#04466d";
const TINT = "#ebf6fd";

/**
 * An arc can't end where it starts, so the outline is two halves: from the leftmost point to the
 * rightmost and back. oval(12, 12, 4, 9) starts at 8 12, goes 8 to the right and then 8 to the
 * left. Each path starts with its own M, so several can be joined into one string.
 */
const oval = (x, y, rx, ry) => `M${x - rx} ${y}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0`;
const circle = (x, y, radius) => oval(x, y, radius, radius);

/** More drawings on the icons' square of 24, for pictures only. */
const more = {
  atom: `${oval(12, 12, 9.6, 3.6)}M7.2 3.7A9.6 3.6 60 1 0 16.8 20.3A9.6 3.6 60 1 0 7.2 3.7M7.2 20.3A9.6 3.6 -60 1 0 16.8 3.7A9.6 3.6 -60 1 0 7.2 20.3${circle(12, 12, 0.5)}`,
  award: `${circle(12, 8.8, 5.8)}M8.3 13.4 6.8 21l5.2-2.7 5.2 2.7-1.5-7.6M9.8 8.8l1.6 1.6 2.9-3.2`,
  bars: "M3 20.5h18M5 20.5V13h3.6v7.5M10.2 20.5V4.5h3.6v16M15.4 20.5V9H19v11.5",
  board: "M3.5 4.5h17v11.3h-17zM8.6 15.8 6.8 20.5M15.4 15.8l1.8 4.7M7 8.5h5M7 11.8h8.5",
  bolt: "M13.2 2.8 5.6 13.4h5.5L10 21.2l8.2-11h-6z",
  dna: "M7.5 2.8c0 6.2 9 6.4 9 12.4 0 2.4-.6 4.3-1.5 6M16.5 2.8c0 6.2-9 6.4-9 12.4 0 2.4.6 4.3 1.5 6M8.2 5.5h7.6M8.4 12.6h7.2M7.6 15.6h8.8M8 18.5h8",
  flask: `M9.5 3.5h5M10.2 3.5v5.6L4.8 18.4A1.8 1.8 0 0 0 6.3 21h11.4a1.8 1.8 0 0 0 1.5-2.6l-5.4-9.3V3.5M7.3 14.4h9.4${circle(10.7, 17.8, 0.4)}${circle(13.4, 16.8, 0.4)}`,
  globe: `${circle(12, 12, 9)}${oval(12, 12, 4, 9)}M3.6 9h16.8M3.6 15h16.8`,
  heart:
    "M12 20.2C6 15.7 3 12.5 3 9c0-2.8 2-4.7 4.5-4.7 1.8 0 3.4 1 4.5 2.9 1.1-1.9 2.7-2.9 4.5-2.9C19 4.3 21 6.2 21 9c0 3.5-3 6.7-9 11.2zM6.5 11.6h3L11 8.8l2.2 5 1.3-2.2h3",
  leaf: "M4.8 20.5C4.4 10 9 4.2 19.6 3.9c.4 9.7-3.5 15.2-9.8 15.2-1 0-2-.2-2.9-.5M4.8 20.5c1.5-5.4 4.4-8.9 9.5-11",
  list: "M10 6.3h10.5M10 12.3h10.5M10 18.3h10.5M3.5 6.3l1.3 1.2 2.2-2.4M3.5 12.3l1.3 1.2 2.2-2.4M3.5 18.3l1.3 1.2 2.2-2.4",
  paw: `${oval(8.8, 6.2, 1.8, 2.6)}${oval(15.2, 6.2, 1.8, 2.6)}${oval(4.6, 11, 1.8, 2.4)}${oval(19.4, 11, 1.8, 2.4)}M12 11.4c3.2 0 5.7 3.1 5.7 6 0 2-1.5 2.8-3.1 2.8H9.4c-1.6 0-3.1-.8-3.1-2.8 0-2.9 2.5-6 5.7-6z`,
  pi: "M4 8.3c.7-1.8 1.6-2.7 3.4-2.7h12.4M9.8 5.6c0 5.6-.5 9.8-2.9 13.6M15 5.6v9.7c0 2.7.9 3.9 2.4 3.9 1.2 0 2-.8 2.5-2.2",
  pie: "M11 4a8.5 8.5 0 1 0 9 9h-9zM14.5 3a7.5 7.5 0 0 1 6.5 6.5h-6.5z",
  rocket: `M12 2.8c3.4 2.5 4.6 5.8 4.6 9.4v4.3H7.4v-4.3c0-3.6 1.2-6.9 4.6-9.4zM7.4 11.6l-3 3.6v4.2l3-2.9M16.6 11.6l3 3.6v4.2l-3-2.9M10.2 19.3v2M13.8 19.3v2${circle(12, 9.4, 1.6)}`,
  stairs: "M3.5 20.5v-5H9v-5h5.5v-5h6v15z",
  tablet:
    "M7 3h10a1.6 1.6 0 0 1 1.6 1.6v14.8A1.6 1.6 0 0 1 17 21H7a1.6 1.6 0 0 1-1.6-1.6V4.6A1.6 1.6 0 0 1 7 3zM11 18h2",
  target: `${circle(12, 12, 9)}${circle(12, 12, 5)}${circle(12, 12, 1)}`,
};

/** A Roman number as a drawing; "+" stands behind the last class of school. */
function number(text) {
  // Each letter has its width and a path relative to its top left corner. Letters are 12 high, and
  // the plus first moves down 6 to stand at half their height.
  const strokes = {
    X: [6, "l6 12m0-12l-6 12"],
    V: [6, "l3 12l3-12"],
    I: [0, "v12"],
    "+": [4, "m0 6h4m-2-2v4"],
  };
  const gap = 2.8;
  // A name that is in neither table ends up here too. If it has a character without strokes, the
  // loop fails on undefined and the script stops, so a misspelt name doesn't give an empty
  // picture.
  const letters = [...text].map((letter) => strokes[letter]);
  let x = 12 - letters.reduce((sum, [width]) => sum + width + gap, -gap) / 2;
  let path = "";
  for (const [width, stroke] of letters) {
    path += `M${x} 6${stroke}`;
    x += width + gap;
  }
  return path;
}

/**
 * The app's own icon wins over one of the same name in the list above, and only what neither has
 * is read as a Roman number.
 */
const drawing = (name) => drawings[name] ?? more[name] ?? number(name);

/** A drawing of that height with its middle at x, y. */
const lines = (name, { x, y, height, colour = WHITE, stroke = 1.1, opacity = 1 }) =>
  `<path d="${drawing(name)}" transform="translate(${x - height / 2} ${y - height / 2}) scale(${height / 24})" fill="none" stroke="${colour}" stroke-width="${stroke}" stroke-linecap="round" stroke-linejoin="round" opacity="${opacity}"/>`;

/**
 * Keeps the size apart from the content, because the size also sets the browser's window, and the
 * svg element itself is written only when the picture is drawn. That lets a finished picture be
 * wrapped and scaled.
 */
const svg = (width, height, content) => ({ width, height, content });

/** The same with that many pixels in its width, for a screen that has several to a point. */
const sharp = ({ width, height, content }, pixels) =>
  svg(pixels, (height * pixels) / width, `<g transform="scale(${pixels / width})">${content}</g>`);

/** Lines alone, for an area that has its colour already. */
const plain = (name, size, colour = WHITE, stroke = 1.1) =>
  svg(size, size, lines(name, { x: size / 2, y: size / 2, height: size, colour, stroke }));

/**
 * The drawing takes 56 of the 96, which leaves 20 on each side. A stroke is given in the icon's
 * units and grows with it: 1.3 becomes 1.3 × 56 / 24, about 3 pixels. What lies outside the
 * rounded corners stays transparent in a PNG.
 */
const tile = (name, ground, colour, stroke = 1.3) =>
  svg(
    96,
    96,
    `<rect width="96" height="96" rx="24" fill="${ground}"/>${lines(name, { x: 48, y: 48, height: 56, colour, stroke })}`,
  );

/** A wide picture with room for words on its left. */
function banner(name, colour, words = [], height = 240) {
  // Without words the title is undefined, and the banner has only its ground and drawing.
  const [title, ...rest] = words;
  const text = (line, y, size, weight) =>
    `<text x="40" y="${y}" fill="${WHITE}" font-family="Roboto" font-size="${size}" font-weight="${weight}">${line}</text>`;
  // The circles share the drawing's centre at 540, and the larger one runs over the edges, where
  // the picture cuts it off. Words stand on baselines counted from the middle: at a height of 336
  // the title is at 156, the next line at 200, and a further one would be at 234.
  return svg(
    656,
    height,
    `<rect width="656" height="${height}" fill="${colour}"/>
    <circle cx="540" cy="${height / 2}" r="${height * 0.72}" fill="${WHITE}" opacity=".07"/>
    <circle cx="540" cy="${height / 2}" r="${height * 0.46}" fill="${WHITE}" opacity=".08"/>
    ${lines(name, { x: 540, y: height / 2, height: height * 0.5 })}
    ${title ? text(title, height / 2 - 12, 40, 700) : ""}${rest.map((line, i) => text(line, height / 2 + 32 + 34 * i, 26, 400)).join("")}`,
  );
}

/** A large drawing with two small ones beside it, for a page of its own. */
const scene = (name, left, right) =>
  svg(
    600,
    600,
    `<circle cx="300" cy="300" r="290" fill="${WHITE}" opacity=".06"/><circle cx="300" cy="300" r="200" fill="${WHITE}" opacity=".09"/>
    ${lines(name, { x: 300, y: 300, height: 250, stroke: 0.9 })}
    ${lines(left, { x: 110, y: 130, height: 96, stroke: 1.4 })}
    ${lines(right, { x: 490, y: 470, height: 96, stroke: 1.4 })}`,
  );

/**
 * Title, id and drawing. The title also makes the file names, so a change here renames pictures.
 */
const subjects = [
  ["Physics", "2726", "atom"],
  ["Chemistry", "2727", "flask"],
  ["Mathematics", "2715", "pi"],
  ["Botany", "2728", "leaf"],
  ["Zoology", "2729", "paw"],
  ["Biology", "2730", "dna"],
  ["Learn more", "2892598", "bulb"],
  ["Quick recap", "", "bolt"],
];

/**
 * The ground fills the whole area, as these are saved as JPEG, which has no transparency.
 */
const poster = (/** @type {string} */ name) =>
  svg(
    480,
    270,
    `<rect width="480" height="270" fill="${DEEP}"/>${lines(name, { x: 240, y: 135, height: 80, opacity: 0.5 })}`,
  );

/** A logo that can be read, for a header. */
const wordmark = (name, word, width) =>
  svg(
    width,
    64,
    `${lines(name, { x: 32, y: 32, height: 56, colour: BRAND, stroke: 1.6 })}
    <text x="76" y="46" fill="${DEEP}" font-family="Roboto" font-size="42" font-weight="700">${word}</text>`,
  );

/**
 * The key is the path to write, from the folder in which the script is started, and its ending
 * chooses the format. The two loops below add to this object, so they have to run before the
 * browser draws it.
 */
const pictures = {
  "public/images/dorvik-logo-new.png": sharp(tile("bulb", WHITE, DEEP), 3 * 72),
  "public/images/signin_logo.png": sharp(tile("globe", WHITE, BRAND), 3 * 72),
  "public/images/corvane-logo.png": wordmark("globe", "Corvane", 300),
  "public/images/homepage_top_logo.png": wordmark("bulb", "Mavrin", 212),
  "public/images/disclaimer.jpg": svg(
    720,
    720,
    `<rect width="720" height="720" fill="${WHITE}"/>
    <circle cx="360" cy="220" r="110" fill="${DEEP}"/>${lines("book", { x: 360, y: 220, height: 120 })}
    <g font-family="Roboto" text-anchor="middle" fill="${INK}" font-size="30">
      <text x="360" y="420" font-size="44" font-weight="600">For your own study only</text>
      <text x="360" y="484">Do not copy, share or sell this material.</text>
    </g>`,
  ),
  "public/platform/media/noimageavailable.jpg": poster("gallery"),
  "public/platform/media/document.jpg": poster("document"),

  "public/images/score_card.png": tile("award", TINT, BRAND),
  "public/images/comparison_chart.png": tile("bars", TINT, BRAND),
  "public/images/accuracy.png": tile("target", TINT, BRAND),
  "public/images/time_management.png": tile("timer", TINT, BRAND),
  "public/images/question_list.png": tile("list", TINT, BRAND),
  "public/images/topic_wise.png": tile("pie", TINT, BRAND),
  "public/images/difficult_wise.png": tile("stairs", TINT, BRAND),

  "public/images/full_timecourse_banner.png": banner("learn", DEEP),
  "public/images/crash_courses_banner.png": banner("rocket", "#62439a"),
  "public/images/test_series_banner.png": banner("test", "#0f7a6c"),
  "public/images/subject_modules_banner.png": banner("book", "#b4541a"),
  "public/images/banner1.png": banner("learn", DEEP, ["Learn every day", "Lectures, tests and e-books"], 336),
  "public/images/banner2.png": banner("phone", "#0f7a6c", ["Which course?", "Tap to call a counsellor"], 336),
  "public/images/banner3.png": banner("play", "#62439a", ["Study live", "Tap to join the class"], 336),
  "public/images/help1.png": scene("learn", "play", "headphones"),
  "public/images/help2.png": scene("test", "timer", "bars"),
  "public/images/help3.png": scene("ask", "bulb", "user"),

  // The class chooser's pictures lie on the static server; the stand-in device has them here.
  "device/media/classes/twelth-plus.png": tile("XII+", TINT, BRAND),
  "device/media/classes/twelth.png": tile("XII", TINT, BRAND),
  "device/media/classes/eleventh.png": tile("XI", TINT, BRAND),
  "device/media/classes/tenth.png": tile("X", TINT, BRAND),
  "device/media/classes/nineth.png": tile("IX", TINT, BRAND),
  "device/media/classes/eight.png": tile("VIII", TINT, BRAND),
  "device/media/classes/medical.png": tile("heart", TINT, BRAND),
  "device/media/classes/jee-main.png": tile("settings", TINT, BRAND),
  "device/media/classes/jee-adv.png": tile("rocket", TINT, BRAND),
  "device/media/classes/boardicon.png": tile("board", TINT, BRAND),
};

for (const [title, id, name] of subjects) {
  // Takes out the first space only, which is enough for these titles: "Learn more" gives
  // bnlearnmore.png. The picture named by the title itself keeps its space and capitals.
  const word = title.toLowerCase().replace(" ", "");
  pictures[`public/images/${title}.png`] = plain(name, 120);
  pictures[`public/images/bn${word}.png`] = tile(name, SUBJECT_COLORS_MAP[id] ?? DEFAULT_SUB_COLOR, WHITE);
  // Twice the size of the plain one above, with a finer line for its size: 0.9 × 240 / 24 is 9
  // pixels, where scaling the other up would give 11.
  if (id) pictures[`public/images/${word}_img.png`] = plain(name, 240, WHITE, 0.9);
}

// The first word goes into the file name and the second names the drawing; they differ for "pc"
// and "online".
for (const [version, name] of [
  ["tablet", "tablet"],
  ["pc", "card"],
  ["online", "globe"],
]) {
  pictures[`public/images/white-${version}.png`] = plain(name, 72, WHITE, 1.8);
  pictures[`public/images/black-${version}.png`] = plain(name, 72, INK, 1.8);
}

/**
 * When no installed browser is found the path is undefined, and Playwright starts its own.
 */
const browser = await chromium.launch({ executablePath: chromiumPath() });
const page = await browser.newPage();
for (const [file, { width, height, content }] of Object.entries(pictures)) {
  // The screenshot covers just the window, so the window takes the picture's size each time.
  await page.setViewportSize({ width, height });
  // Each call replaces the whole document, so the script for the typeface has to come along every
  // time. Without the zero margin the picture would be shifted and cut off, and as a block the svg
  // leaves no gap for a line of text below it.
  await page.setContent(
    `<script>${phoneTypeface}</script><body style="margin:0"><svg width="${width}" height="${height}" style="display:block">${content}</svg>`,
  );
  // Playwright accepts a quality for JPEG but not for PNG. Leaving out the page's white background
  // is what keeps the PNGs transparent around their drawings.
  const type =
    extname(file) === ".jpg" ? { type: "jpeg", quality: 80 } : { type: "png", omitBackground: true };
  // Creates missing folders and doesn't mind those that exist. A picture already there is
  // overwritten.
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, await page.screenshot(type));
}
// An open browser would keep the script from ending.
await browser.close();
