/*
 * Draws pies, bars and lines with Chart.js. Loading the module registers the parts of the library
 * in use and sets defaults from the page's styles, which has to happen before the first chart is
 * made. Each drawing function turns the figures into datasets of its own, copying the read-only
 * arrays, and returns the chart with only `destroy` in its type; the caller has to call that when
 * the chart goes.
 */
import {
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  LinearScale,
  LineController,
  LineElement,
  PieController,
  PointElement,
  Tooltip,
} from "chart.js";
import { color } from "chart.js/helpers";
import { type BarOptions, colourAt, type Figures, figureText, type Series } from "./figures";

// A controller, element or scale that a chart needs but that isn't registered makes its creation
// fail.
Chart.register(ArcElement, BarController, BarElement, CategoryScale, LinearScale, PieController, Tooltip);
Chart.register(LineController, LineElement, PointElement);

const look = getComputedStyle(document.documentElement);
/**
 * The value of a custom property can come with white space around it.
 */
const token = (name: string) => look.getPropertyValue(name).trim();

// Lets the chart fill the height of its container instead of keeping a ratio of its own.
Chart.defaults.maintainAspectRatio = false;
// The colours are copied once, as the module loads; a later change of the styles doesn't reach
// them.
Chart.defaults.color = token("--ink-soft");
Chart.defaults.borderColor = token("--line");
Object.assign(Chart.defaults.font, { family: look.fontFamily, size: 13 });
Object.assign(Chart.defaults.plugins.tooltip, { backgroundColor: token("--ink"), boxPadding: 4, padding: 8 });

/**
 * Asked for each chart, so a changed system setting counts from the next one.
 */
const motion = () => (matchMedia("(prefers-reduced-motion: reduce)").matches ? false : { duration: 400 });

/**
 * Gives one colour for each figure, going round: three figures with two colours get the first, the
 * second and the first.
 */
const coloursOf = ({ data, colours }: Series, opacity = 1) =>
  data.map((_, place) => color(colourAt(colours, place)).alpha(opacity).rgbString());

function tooltip({ series }: Figures) {
  const label = ({ datasetIndex, dataIndex }: { datasetIndex: number; dataIndex: number }) => {
    const touched = series[datasetIndex];
    // The series is named only where there are several: "Label: 12" among two, plain "12" for one.
    return touched && `${series.length > 1 ? `${touched.label}: ` : ""}${figureText(touched, dataIndex)}`;
  };
  return { callbacks: { label } };
}

export function drawPie(
  canvas: HTMLCanvasElement,
  figures: Figures,
  isRing: boolean,
): Pick<Chart, "destroy"> {
  // A ring is a pie with its middle cut out, so `isRing` changes nothing but `cutout`.
  const datasets = figures.series.map((each) => ({ data: [...each.data], backgroundColor: coloursOf(each) }));
  return new Chart(canvas, {
    type: "pie",
    data: { labels: [...figures.labels], datasets },
    options: { animation: motion(), cutout: isRing ? "55%" : 0, plugins: { tooltip: tooltip(figures) } },
  });
}

export function drawBars(
  canvas: HTMLCanvasElement,
  figures: Figures,
  { stacked, thickness = 25, without = [], outlined }: BarOptions,
): Pick<Chart, "destroy"> {
  // Stacked bars have square corners so that their parts meet. With an outline the fill is paler
  // (0.5) than the border (0.8), which becomes solid under the pointer.
  const datasets = figures.series.map((each) => ({
    data: [...each.data],
    maxBarThickness: thickness,
    borderRadius: stacked ? 0 : 3,
    backgroundColor: coloursOf(each, outlined ? 0.5 : 1),
    hoverBackgroundColor: coloursOf(each, 0.75),
    borderWidth: outlined ? 2 : 0,
    borderColor: coloursOf(each, 0.8),
    hoverBorderColor: coloursOf(each),
  }));
  // `stacked` goes to both axes: on x it puts the series into one column, on y it adds up their
  // values.
  return new Chart(canvas, {
    type: "bar",
    data: { labels: [...figures.labels], datasets },
    options: {
      animation: motion(),
      // A finger is wider than a bar.
      interaction: { mode: "index", intersect: false },
      scales: {
        x: { stacked, grid: { display: false }, ticks: { display: !without.includes("categories") } },
        y: {
          stacked,
          border: { display: false },
          ticks: { display: !without.includes("values"), maxTicksLimit: 6 },
        },
      },
      plugins: { tooltip: tooltip(figures) },
    },
  });
}

export function drawLines(canvas: HTMLCanvasElement, figures: Figures): Pick<Chart, "destroy"> {
  // A line has a single colour, the first of its series. "monotone" keeps the curve from swinging
  // beyond the points it joins, and the hit radius makes a small point easy to touch.
  const datasets = figures.series.map(({ data, colours }) => ({
    data: [...data],
    borderColor: colourAt(colours, 0),
    backgroundColor: colourAt(colours, 0),
    cubicInterpolationMode: "monotone" as const,
    pointRadius: 4,
    pointHitRadius: 20,
  }));
  // `offset` keeps the first and last points off the chart's edges; `beginAtZero` keeps small
  // differences from looking large.
  return new Chart(canvas, {
    type: "line",
    data: { labels: [...figures.labels], datasets },
    options: {
      animation: motion(),
      scales: {
        x: { offset: true, grid: { display: false } },
        y: { beginAtZero: true, border: { display: false }, ticks: { maxTicksLimit: 6 } },
      },
      plugins: { tooltip: tooltip(figures) },
    },
  });
}
