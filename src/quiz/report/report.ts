import { View } from "../../core/view";
import type { ReportParams } from "./params";

export class ReportView extends View {
  name = "";

  override render(_params: ReportParams): void {}

  renderCertificateReport(_params: ReportParams): void {}
}
