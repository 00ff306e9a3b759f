import "./formulas.css";
import { followTextSize, type Sizes } from "./textsize";

/** The formula typesetter; it keeps itself, and looks for its settings, on `window`. */
export interface MathJax {
  startup: Sizes & { promise: Promise<void> };
  typesetPromise(elements: Element[]): Promise<void>;
  /** Where it declares its fonts. */
  chtmlStylesheet(): HTMLStyleElement;
  /** Forgets the formulas of these elements; they stay as they are drawn. */
  typesetClear(elements: Element[]): void;
}

declare global {
  interface Window {
    MathJax?: object;
  }
}

const scripts = import.meta.glob([
  "/node_modules/mathjax/{startup,core,input/mml,output/chtml,a11y/assistive-mml}.js",
  "/node_modules/@mathjax/mathjax-newcm-font/{chtml,chtml/dynamic/*}.js",
]);

/** Each is asked for once a formula has one of its signs. */
const fonts = import.meta.glob<string>("/node_modules/@mathjax/mathjax-newcm-font/chtml/woff2/*.woff2", {
  query: "?url&no-inline",
  import: "default",
  eager: true,
});

/** The fonts of most formulas. */
const COMMON = ["MJX-BRK", "MJX-NCM-LO", "MJX-NCM-N", "MJX-NCM-S3", "MJX-NCM-ZERO"];

/** MathML in, HTML out, with the MathML kept for screen readers. */
export async function start(): Promise<MathJax> {
  const [font] = Object.values(fonts);
  for (const family of COMMON) fetchEarly(family);
  window.MathJax = {
    loader: {
      load: ["core", "input/mml", "output/chtml", "a11y/assistive-mml"],
      paths: { mathjax: "/node_modules/mathjax" },
      require: (path: string) => scripts[path](),
    },
    mml: { allowHtmlInTokenNodes: true },
    output: { fontPath: "/node_modules/@mathjax/%%FONT%%-font" },
    chtml: {
      fontURL: font.slice(0, font.lastIndexOf("/")),
      mtextInheritFont: true,
      displayOverflow: "linebreak",
    },
    startup: { typeset: false },
  };
  await scripts["/node_modules/mathjax/startup.js"]();
  const mathjax = window.MathJax as MathJax;
  await mathjax.startup.promise;
  followTextSize(mathjax.startup);
  // A formula has its width, and the lines after it their place, only with its font.
  document.head.append(mathjax.chtmlStylesheet());
  await Promise.all(COMMON.map((family) => document.fonts.load(`1em ${family}`)));
  return mathjax;
}

/** Beside the scripts, so that nobody waits for it. */
function fetchEarly(family: string): void {
  const file = `-${family.split("-").at(-1)?.toLowerCase()}.woff2`;
  const href = Object.values(fonts).find((url) => url.endsWith(file));
  const link = document.createElement("link");
  document.head.append(Object.assign(link, { rel: "preload", as: "font", crossOrigin: "", href }));
}
