import { html } from "lit-html";
import { ref } from "lit-html/directives/ref.js";
import { notice } from "../../../core/markup/notice";
import type { Comparison, LevelTable, TopicRows } from "../../../services/quiz/analysis";
import { corvaneBarChart } from "../../../widgets/charts/charts";
import { colourAt } from "../../../widgets/charts/figures";
import { AnalysisView } from "./frame";
import { comparisonRows, levelRows, type Row, topicRows } from "./rules";

const COLOURS = ["#00A3E8", "#7F7F7F", "#21B24D"];
const BREAKUP = "Subject Wise Breakup";
const FIGURES = [
  "Total Questions",
  "Correct Questions",
  "Incorrect Questions",
  "Skipped Questions",
  "Total Marks",
  "Topper Marks",
];

export class ComparisonChartView extends AnalysisView<[{ quiz: Comparison }]> {
  protected override subtitle = "Comparison Chart";

  protected override renderContent({ quiz }: { quiz: Comparison }): void {
    this.draw(html`
      <div id="comparisonchart_wrapper" class="page lists">
        ${table(this.subtitle, ["", "Your Detail", "Average", "Topper Detail"], comparisonRows(quiz))}
        ${quiz.chart_data?.labels.length ? this.breakup(quiz.chart_data) : ""}
      </div>`);
  }

  private breakup({ labels, datasets }: NonNullable<Comparison["chart_data"]>) {
    const series = datasets.map(({ label, data }, place) => ({
      label,
      data,
      colours: [colourAt(COLOURS, place)],
    }));
    return html`
      <section id="comparisonchart_graph_wrapper" class="card analysis_card">
        <h2>${BREAKUP}</h2>
        ${corvaneBarChart({ title: BREAKUP, labels, series }, { legend: true, outlined: true }, this.life)}
      </section>`;
  }
}

export class TopicWiseReportView extends AnalysisView<[{ quiz: TopicRows }]> {
  protected override subtitle = "Topic Wise Report";

  protected override renderContent({ quiz }: { quiz: TopicRows }): void {
    const report = table(this.subtitle, ["Subject Name", "Topic Name", ...FIGURES], topicRows(quiz));
    this.draw(html`<div id="topicwise_report_wrapper" class="page">${report}</div>`);
  }
}

export class LevelWiseReportView extends AnalysisView<[{ quiz: LevelTable }]> {
  protected override subtitle = "Level Wise Report";

  protected override renderContent({ quiz }: { quiz: LevelTable }): void {
    const report = table(this.subtitle, ["Level", ...FIGURES], levelRows(quiz));
    this.draw(html`<div id="levelwise_report_wrapper" class="page">${report}</div>`);
  }
}

function table(title: string, columns: string[], rows: Row[]) {
  if (!rows.length) return notice("info", "No reports available");
  return html`
    <div class="analysis_table">
      <div role="region" aria-label=${title} tabindex="0" ${ref(watchEnd)}>
        <table>
          <thead>
            <tr>${columns.map((column) => (column ? html`<th scope="col">${column}</th>` : html`<td></td>`))}</tr>
          </thead>
          <tbody>
            ${rows.map(
              ([heading, ...cells]) =>
                html`<tr><th scope="row">${heading}</th>${cells.map((cell) => html`<td>${cell}</td>`)}</tr>`,
            )}
          </tbody>
        </table>
      </div>
    </div>`;
}

/** Marks the table while it goes on beyond the right edge. */
function watchEnd(region?: Element): void {
  if (!region) return;
  const mark = () => {
    const beyond = region.scrollWidth - region.clientWidth - region.scrollLeft;
    region.classList.toggle("goes_on", beyond > 1);
  };
  region.addEventListener("scroll", mark, { passive: true });
  new ResizeObserver(mark).observe(region);
}
