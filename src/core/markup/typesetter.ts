/** The formula typesetter; it keeps itself, and looks for its settings, on `window`. */
export interface MathJax {
  startup: { promise: Promise<void> };
  typesetPromise(elements: Element[]): Promise<void>;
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

/** Letters, operators in all sizes, accents, arrows, sets and shapes; other signs show in the device's font. */
const fonts = import.meta.glob<string>(
  "/node_modules/@mathjax/mathjax-newcm-font/chtml/woff2/mjx-ncm-{zero,brk,n,b,i,bi,b-a,li,mi,c,s,f,ds,so,lo,s3,s4,s5,s6,s7,lt,rb,em,u,u-a,v,ar,arl,mar,mm,msh,sh,sy}.woff2",
  { query: "?url&no-inline", import: "default", eager: true },
);

/** MathML in, HTML out, with the MathML kept for screen readers. */
export async function start(): Promise<MathJax> {
  const [font] = Object.values(fonts);
  window.MathJax = {
    loader: {
      load: ["core", "input/mml", "output/chtml", "a11y/assistive-mml"],
      paths: { mathjax: "/node_modules/mathjax" },
      require: (path: string) => scripts[path](),
    },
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
  return mathjax;
}
