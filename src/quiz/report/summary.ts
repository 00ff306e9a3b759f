import { View } from "../../core/view";
import type { ReviewParams, SummaryParams } from "./params";

export class SummaryView extends View {
  override render(_params: ReviewParams): void {}

  /** Its header `report_header` is drawn hidden; the timer shows it and fills `countDown`. */
  renderSummaryGraphReport(_params: SummaryParams): void {}
}
