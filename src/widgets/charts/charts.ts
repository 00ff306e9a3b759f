/*
 * Turns figures into a chart with an optional legend and a table of the same figures. Each chart
 * function gives `chart` a callback that picks its way of drawing; the markup is returned at once,
 * and `start` loads the drawing code when lit-html hands over the canvas. Screen readers get the
 * table, as the canvas and the legend are hidden from them. A drawing lasts until `life` ends.
 */
import { html, nothing, type TemplateResult } from "lit-html";
import { ref } from "lit-html/directives/ref.js";
import { logError } from "../../native/guard";
import type * as Drawing from "./draw";
import { type BarOptions, colourAt, type Figures, figureText } from "./figures";
import "./charts.css";

/**
 * Gets the module as an argument because the type import above leaves no code behind; the drawing
 * code comes only with the dynamic import.
 */
type Draw = (drawing: typeof Drawing, canvas: HTMLCanvasElement) => { destroy(): void };
type Legend = { label: string; colour: string }[];

/** Slices take their colours in turn. `life` is that of the screen. */
export function corvanePieChart(
  title: string,
  slices: readonly { label: string; value: number }[],
  colours: readonly string[],
  life: AbortSignal,
  isRing = false,
): TemplateResult {
  const labels = slices.map(({ label }) => label);
  const data = slices.map(({ value }) => value);
  const figures = { title, labels, series: [{ label: title, data, colours }] };
  // Uses the same rule as the slices, so the two agree: with three colours, the fourth label has
  // the first colour again.
  const legend = labels.map((label, place) => ({ label, colour: colourAt(colours, place) }));
  return chart(figures, legend, life, ({ drawPie }, canvas) => drawPie(canvas, figures, isRing));
}

export function corvaneBarChart(figures: Figures, options: BarOptions, life: AbortSignal): TemplateResult {
  return chart(figures, options.legend ? seriesLegend(figures) : [], life, ({ drawBars }, canvas) =>
    drawBars(canvas, figures, options),
  );
}

export function corvaneLineChart(
  figures: Figures,
  options: Pick<BarOptions, "legend">,
  life: AbortSignal,
): TemplateResult {
  return chart(figures, options.legend ? seriesLegend(figures) : [], life, ({ drawLines }, canvas) =>
    drawLines(canvas, figures),
  );
}

/**
 * A series has one entry, in its first colour, even if its bars differ in colour.
 */
const seriesLegend = ({ series }: Figures) =>
  series.map(({ label, colours }) => ({ label, colour: colourAt(colours, 0) }));

const chart = (figures: Figures, legend: Legend, life: AbortSignal, draw: Draw) => html`
  <figure class="chart">
    <div class="chart_canvas" aria-hidden="true"><canvas ${ref((canvas) => start(canvas, life, draw))}></canvas></div>
    ${legend.length ? chartLegend(legend) : nothing}
    <div class="chart_figures">${table(figures)}</div>
  </figure>`;

const chartLegend = (legend: Legend) => html`
  <ul class="chart_legend" aria-hidden="true">
    ${legend.map(({ label, colour }) => html`<li style="--colour: ${colour}">${label}</li>`)}
  </ul>`;

/** The figures for screen readers, and for everybody where the chart can't be drawn. */
const table = ({ title, labels, series }: Figures) => html`
  <table>
    <caption>${title}</caption>
    <tr><td></td>${series.map(({ label }) => html`<th scope="col">${label}</th>`)}</tr>
    ${labels.map(
      (label, place) => html`
        <tr><th scope="row">${label}</th>${series.map((each) => html`<td>${figureText(each, place)}</td>`)}</tr>`,
    )}
  </table>`;

async function start(canvas: Element | undefined, life: AbortSignal, draw: Draw): Promise<void> {
  // lit-html also calls a ref with undefined when the element goes.
  if (!(canvas instanceof HTMLCanvasElement)) return;
  // Nobody awaits this function, so a failure has to be dealt with here or it would become an
  // unhandled rejection.
  try {
    const drawing = await import("./draw");
    // The screen may have ended while the code was loading. A signal that has already aborted
    // doesn't fire again, so a chart drawn now would never be destroyed.
    if (life.aborted || !canvas.isConnected) return;
    const drawn = draw(drawing, canvas);
    life.addEventListener("abort", () => drawn.destroy(), { once: true });
  } catch (error) {
    logError("The chart failed: ", error);
    canvas.closest(".chart")?.classList.add("undrawn");
  }
}
