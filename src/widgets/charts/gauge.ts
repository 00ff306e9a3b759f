/*
 * Draws a half circle twice, as a trail and as a filling over it, and then runs both the filling
 * and the number from one animation. The template leaves the label empty; once lit-html hands over
 * the drawn element, `fill` writes the number frame by frame until the animation ends or the gauge
 * leaves the page.
 */
import { html } from "lit-html";
import { ref } from "lit-html/directives/ref.js";
import "./gauge.css";

const ARC = "M5 50a45 45 0 0 1 90 0";
const FILLING = { duration: 1400, easing: "ease-in-out" };

/** A half circle that fills up to a whole number, per cent unless told otherwise, while its label counts along. */
export const gauge = (value: number, label: string, { max = 100, unit = "%" } = {}) => html`
  <div class="gauge" role="img" aria-label="${label}: ${value}${unit}" ${ref((drawn) => drawn && fill(drawn, value, unit))}>
    <svg viewBox="0 0 100 54" fill="none" stroke-linecap="round">
      <path class="gauge_trail" d=${ARC}></path>
      <path class="gauge_fill" d=${ARC} pathLength="100" style="--percent: ${Math.min(Math.max(max && (100 * value) / max, 0), 100)}"></path>
    </svg>
    <span class="gauge_label"></span>
  </div>`;

async function fill(gauge: Element, value: number, unit: string): Promise<void> {
  // The callback runs during rendering, when the element may not be in the document yet; a frame
  // later `isConnected` can be relied on.
  await nextFrame();
  const label = gauge.querySelector(".gauge_label");
  const arc = gauge.querySelector(".gauge_fill");
  if (!label || !arc) return;
  const isCalm = matchMedia("(prefers-reduced-motion: reduce)").matches;
  // Only the start is given, so the arc grows to whatever its style sets. With a duration of 0
  // it's complete at once.
  const filling = arc.animate([{ offset: 0, strokeDasharray: "0 200" }], isCalm ? 0 : FILLING);
  while (gauge.isConnected) {
    // An animation that has ended reports null, which counts as 1: the last pass writes the full
    // value and leaves. Halfway to 80 the label reads 40.
    const progress = filling.effect?.getComputedTiming().progress ?? 1;
    label.textContent = `${Math.round(progress * value)}${unit}`;
    if (progress === 1) return;
    await nextFrame();
  }
}

const nextFrame = () => new Promise(requestAnimationFrame);
