/*
 * Shows the basic figures of an attempt whose full report isn't available yet, with the dates on
 * which more will come. On drawing, the attempt on show goes through `statisticsOf`, which gives
 * counts and finished texts, and the template only places them. A date that doesn't apply arrives
 * as undefined and leaves no line.
 */
import { html, nothing } from "lit-html";
import { getSyncedServerTime } from "../../core/clock";
import { icon } from "../../core/markup/icons";
import { openWayBack } from "../../shell/frame/back/wayback";
import { AnalysisView, attemptOnShow } from "./analysis/frame";
import { type Statistics, statisticsOf } from "./rules/statistics";

/** Takes the place of the report of a test whose results are held back. */
export class UserStatisticsView extends AnalysisView {
  override getTitle(): string {
    return "User Statistics";
  }

  protected override renderContent(): void {
    // The server's clock is in milliseconds and the closing time in seconds, hence the division.
    // Going by the server keeps a wrong clock on the device from deciding whether the test is
    // still open.
    this.draw(userstatistics(statisticsOf(attemptOnShow(), Math.round(getSyncedServerTime() / 1000))));
  }

  override onBack(): void {
    openWayBack("test");
  }
}

const userstatistics = (statistics: Statistics) => html`
  <div id="statistics_id" class="page narrow">
    <section class="notice">
      ${icon("check")}
      <h2 id="end_date_message">Thank you for taking quiz. Your basic report card is as following</h2>
    </section>
    <dl id="user_stats_table" class="card figure_list">
      <div id="attempted_questions"><dt>Attempted Questions</dt><dd>${statistics.attempted}</dd></div>
      <div id="unattempted_questions"><dt>Unattempted Questions</dt><dd>${statistics.unattempted}</dd></div>
      <div id="total_time_taken"><dt>Total Time Taken</dt><dd>${statistics.time_taken}</dd></div>
    </dl>
    ${announcements(statistics)}
  </div>`;

/**
 * Gives no line, one or two. The closing date is missing once the test has closed, the other when
 * no date for results is set.
 */
function announcements({ quiz_close_date, show_results }: Statistics) {
  const lines = [
    quiz_close_date && `Your detailed report card will be available after ${quiz_close_date}`,
    show_results &&
      `Detailed analysis of the test will be announced after ${show_results}. Please come back to check your results`,
  ].filter(Boolean);
  // The lines are numbered only when there are two, counted after the missing ones are dropped, so
  // a single line never starts with "2.".
  return lines.map(
    (line, place) =>
      html`<p class="stats_paid_user">${lines.length > 1 ? `${place + 1}. ` : nothing}${line}</p>`,
  );
}
