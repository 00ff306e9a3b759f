import { readFileSync } from "node:fs";

/** What the app's styles ask for; a browser takes the bold letters for 600 too. */
const weights = { 400: "Regular", 700: "Bold" };

/**
 * A script that gives a page the phone's typeface, which the machine may lack. The letters come with it, so that they
 * are there before the first layout.
 */
export const phoneTypeface = Object.entries(weights)
  .map(([weight, name]) => {
    const file = readFileSync(`node_modules/roboto-fontface/fonts/roboto/Roboto-${name}.woff2`, "base64");
    const letters = `Uint8Array.from(atob("${file}"), (byte) => byte.charCodeAt(0))`;
    return `document.fonts.add(new FontFace("Roboto", ${letters}, { weight: "${weight}" }));`;
  })
  .join("\n");
