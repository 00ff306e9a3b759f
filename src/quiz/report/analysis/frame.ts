import { html, type TemplateResult } from "lit-html";
import { ERROR_MESSAGE } from "../../../config/messages";
import { TITIE_TEST_SUMMARY } from "../../../config/quiz";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import { replaceWrappers } from "../../../core/dom/page";
import { prepareMathJax } from "../../../core/markup/mathjax";
import { isPending, type Pending } from "../../../services/quiz/analysis";
import { onAccessDenied } from "../../../shell/entry/denied";
import type { HeaderOptions } from "../../../shell/frame/header";
import { MavrinView } from "../../../shell/frame/mavrinview";
import { sayFailure } from "../../../shell/frame/notloaded";
import type { ReportParams } from "../params";
import "./analysis.css";

/** A screen about a finished test: a header with "back" alone, no footer, and a quiz area for reports and reviews. */
export abstract class AnalysisView<P extends unknown[] = []> extends MavrinView<P> {
  protected subtitle?: string;

  override render(...params: P): void {
    replaceWrappers();
    super.render(...params);
    prepareMathJax();
  }

  override getTitle(..._params: P): string {
    return TITIE_TEST_SUMMARY;
  }

  protected override getHeader(): HeaderOptions {
    return { subtitle: this.subtitle, search: false, rightMenu: false };
  }

  /** Leads to the menu of the analyses. */
  override onBack(): void {
    CONTROLLER.loadView(CONTROLLER.getVariable("summaryHub") ?? "TestSummary");
  }

  protected draw(template: TemplateResult): void {
    this.renderTemplate(html`<div id="quiz_wrapper">${template}</div>`, "content_wrapper");
  }
}

export function attemptOnShow(): ReportParams {
  const attempt = CONTROLLER.getVariable("quizreport");
  if (!attempt) throw new Error("There is no attempt to show");
  return attempt;
}

/** A message, a refusal's status, or false when the student has been signed out already. */
export type NoAnalysis = Pending | string | number | false | undefined;

/** Whether the portal has sent an analysis. Where it hasn't, the student has been told why. */
export function checkQuizStatus<T>(result: T): result is Exclude<T, NoAnalysis> {
  if (isPending(result)) corvane_dialog_show(result.message);
  else if (typeof result === "object") return true;
  else if (result === 401 || result === 403) onAccessDenied();
  else if (typeof result === "string" && result !== ERROR_MESSAGE) corvane_dialog_show(result);
  else if (result !== false) sayFailure();
  return false;
}
