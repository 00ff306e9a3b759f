import { render, type TemplateResult } from "lit-html";
import { disableZoom } from "../../../core/dom/page";
import { View } from "../../../core/view";
import { backFromSolution } from "../../../shell/frame/back/solution";
import { openWayBack } from "../../../shell/frame/back/wayback";
import { leaveLecture } from "../../../shell/links/afterlecture";
import { PlayerManager } from "../../manager";
import { BreakManager } from "../manager";

/** A screen in the dialog of a break. */
export class BreakView extends View {
  /** A form keeps its radio buttons apart from those of a quiz beneath a solution. */
  protected readonly area = Object.assign(document.createElement("form"), {
    id: "question_break_wrapper",
    onsubmit: () => false,
  });

  override get staysWithin(): boolean {
    return true;
  }

  /** Leaves the lecture. The back key closes the break instead, and doesn't come here. */
  override onBack(): void {
    disableZoom();
    BreakManager.onClickBreakClose();
    PlayerManager.pauseVideo();
    if (document.querySelector(".solution_embed_wrapper")) backFromSolution();
    else leaveLecture(openWayBack);
  }

  protected draw(template: TemplateResult): void {
    const body = BreakManager.currentBreak?.element.querySelector("#breaks_inner_wrapper");
    if (!this.area.isConnected) body?.replaceChildren(this.area);
    render(template, this.area);
  }

  /** Takes the place of the question, and is read from its top. */
  protected drawResult(template: TemplateResult): void {
    this.draw(template);
    this.area.parentElement?.scrollTo(0, 0);
    BreakManager.currentBreak?.element.focus();
  }
}
