import { html, nothing, render } from "lit-html";
import { icon } from "../../../core/markup/icons";
import { notice } from "../../../core/markup/notice";
import { convertSecondsToHHMMSS } from "../../../core/time/dates";
import type { Breakdown } from "../../../services/quiz/analysis";
import { corvanePieChart } from "../../../widgets/charts/charts";
import { AnalysisView } from "./frame";
import { pieData, renderSubjectChart } from "./rules";

const COLOURS = ["#3cb148", "#c41212", "#8a8a8a"];

/** Correct, incorrect and unattempted as a pie: of the whole test, and of each subject that is opened. */
abstract class BreakdownView extends AnalysisView<[{ quiz: Breakdown }]> {
  protected abstract headline(quiz: Breakdown): string;

  protected override renderContent({ quiz }: { quiz: Breakdown }): void {
    const headline = this.headline(quiz);
    const whole = quiz.chart_data.length
      ? corvanePieChart(headline, pieData(quiz.chart_data), COLOURS, this.life)
      : notice("info", "No reports available");
    this.draw(html`
      <div id="accuracy_wrapper" class="page lists">
        <section class="card analysis_card">
          <h2 id="total_questions_text">${headline}</h2>
          ${whole}
        </section>
        ${quiz.subject.length ? html`<h2>Subject Wise Breakup</h2>` : nothing}
        ${quiz.subject.map(({ name }) => this.subject(quiz, name))}
      </div>`);
  }

  private subject(quiz: Breakdown, name: string) {
    const toggle = ({ currentTarget }: Event) => {
      const { open, lastElementChild: area } = currentTarget as HTMLDetailsElement;
      const pie = open ? corvanePieChart(name, renderSubjectChart(quiz, name), COLOURS, this.life) : nothing;
      render(pie, area as HTMLElement);
    };
    return html`
      <details class="card subject_breakup" @toggle=${toggle}>
        <summary class="ts_ac_row">${name}${icon("back")}</summary>
        <div class="accuracy_chart_container"></div>
      </details>`;
  }
}

export class AccuracyView extends BreakdownView {
  protected override subtitle = "Accuracy";

  protected override headline({ questions_count }: Breakdown): string {
    return `Total Questions: \u00a0${questions_count}`;
  }
}

export class TimeManagementView extends BreakdownView {
  protected override subtitle = "Time Management";

  protected override headline({ total_timetaken }: Breakdown): string {
    return `Time Taken:\u00a0${convertSecondsToHHMMSS(total_timetaken)}`;
  }
}
