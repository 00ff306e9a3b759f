import type { TemplateResult } from "lit-html";
import { list, number, oneOf, record, text } from "../../core/shape";
import { corvaneBarChart, corvaneLineChart, corvanePieChart } from "../../widgets/charts/charts";
import { colourAt } from "../../widgets/charts/figures";

const Reply = record({
  error: text,
  type: oneOf("pie_2d", "dough_2d", "line_2d", "bar_2d"),
  data: (data) => data,
});
const Slices = list(record({ label: text, value: number }));
const Rows = record({
  labels: list(text),
  datasets: list(record({ label: text, data: list((value) => number(value) ?? 0) })),
});

interface Report {
  title: string;
  /** Signed, of the portal's report service. */
  url: string;
  nid: string;
  colorScheme: readonly string[];
}

/** The chart of a report, of the kind that the portal names; nothing when it has no data. Rejects without an answer. */
export async function corvaneReport(report: Report, life: AbortSignal): Promise<TemplateResult | undefined> {
  const { title, url, nid, colorScheme } = report;
  const body = new URLSearchParams({ nid: "0", reportnid: nid });
  const reply = Reply(await (await fetch(url, { method: "POST", body, signal: life })).json());
  if (!reply || reply.error) return undefined;

  if (reply.type === "pie_2d" || reply.type === "dough_2d") {
    const slices = Slices(reply.data);
    return slices?.length
      ? corvanePieChart(title, slices, colorScheme, life, reply.type === "dough_2d")
      : undefined;
  }
  const rows = Rows(reply.data);
  if (!rows?.datasets.length) return undefined;
  const series = rows.datasets.map((each, place) => ({ ...each, colours: [colourAt(colorScheme, place)] }));
  const draw = reply.type === "line_2d" ? corvaneLineChart : corvaneBarChart;
  return draw({ title, labels: rows.labels, series }, { legend: true }, life);
}
