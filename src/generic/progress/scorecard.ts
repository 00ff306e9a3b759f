import { html, nothing } from "lit-html";
import { notLoaded } from "../../core/markup/notice";
import { portalAddress } from "../../core/portal";
import { record, text } from "../../core/shape";
import { platform } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";
import { gauge } from "../../widgets/charts/gauge";
import { ERROR_MESSAGE } from "../config/messages";
import { settings } from "../config/settings";
import { PageView } from "../hub/pageview";
import { corvaneReport } from "./report";
import "./progress.css";

const ATTENDANCE_REPORT = "330009";

const Standing = record({
  score: (value) => Number.parseInt(text(value), 10) || 0,
  max_score: (value) => (value ? Number.parseInt(text(value), 10) || 0 : 100),
});

abstract class StandingView<P extends unknown[]> extends PageView<P> {
  protected async drawAttendance(nid: string): Promise<void> {
    this.renderTemplate(html`<div class="coming"></div>`, "attendance_chart");
    const address = portalAddress("/api/executereport", {
      reportid: ATTENDANCE_REPORT,
      uid: OBJECT_USER_ID,
      auth: true,
    });
    const url = platform.getAuthenticatedURL(address, "POST", "cloud");
    const report = { title: "My Attendance", url, nid, colorScheme: ["#8DC63F", "#1C75BC"] };
    const chart = await corvaneReport(report, this.life).catch(() =>
      notLoaded(ERROR_MESSAGE, () => this.drawAttendance(nid)),
    );
    if (!this.life.aborted) this.renderTemplate(chart ?? noData, "attendance_chart");
  }
}

/** The learner's score and, where the build keeps it, their attendance. */
export class ScoreCardView extends StandingView<[users: readonly object[]]> {
  override getTitle(): string {
    return settings.SCORECARD_TITLE;
  }

  protected override renderContent([user]: readonly object[]): void {
    const { score = 0, max_score = 100 } = Standing(user) ?? {};
    this.renderTemplate(scorecard(score, max_score), "content_wrapper");
    if (settings.ATTENDANCE_ENABLE) this.drawAttendance(settings.ATTENDANCE_NID);
  }
}

export class AttendanceView extends StandingView<[]> {
  override getTitle(): string {
    return settings.ATTENDANCE_TITLE;
  }

  protected override renderContent(): void {
    this.renderTemplate(html`<div class="page narrow standing">${attendance()}</div>`, "content_wrapper");
    this.drawAttendance(ATTENDANCE_REPORT);
  }
}

const scorecard = (score: number, max: number) => html`
  <div class="page narrow standing">
    ${settings.ATTENDANCE_ENABLE ? attendance() : nothing}
    <section class="card">
      <h2>${settings.SCORECARD_MYSCORE_TITLE}</h2>
      ${gauge(score, settings.SCORECARD_MYSCORE_TITLE, { max, unit: "" })}
      <p class="soft">${settings.DYNAMETER_UNIT} out of ${max}</p>
    </section>
  </div>`;

const attendance = () => html`
  <section class="card"><h2>My Attendance</h2><div id="attendance_chart"></div></section>`;

const noData = html`<p class="soft attendance_errordiv">No data to display.</p>`;
