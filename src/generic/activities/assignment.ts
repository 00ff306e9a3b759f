/*
 * Lists a chapter's assignments under a status filter and opens the tapped one on its attempt
 * page. Each choice of a filter renders anew with a fresh request, as the filtering is done by the
 * service and not here. The view sits in the chapter's region if there is one when it is
 * constructed, and otherwise brings its own header.
 */
import { html } from "lit-html";
import { turnTo } from "../../core/dom/orientation";
import { disableZoom } from "../../core/dom/page";
import { showProgress } from "../../core/life/progress";
import { safeHtml } from "../../core/markup/safehtml";
import { platform } from "../../native";
import { failureNotice } from "../../shell/frame/notloaded";
import { requireInternet } from "../../shell/frame/online";
import { platformView } from "../base/platformview";
import { ERROR_MESSAGE } from "../config/messages";
import { CONTROLLER } from "../controller";
import type { Assignment } from "../services/course";
import { showAssignmentContent } from "./attemptpage";
import { CHAPTER_REGION, hasChapterRegion, standAlone } from "./chapterregion";
import { listDate, statusFilter, workCard, workList } from "./statuslist";

/** The assignments of the open chapter, below its tabs. */
export class AssignmentView extends platformView<[filter?: string]> {
  readonly #isInChapter = hasChapterRegion();
  readonly #courseid = CONTROLLER.getVariable("activecourseid") ?? "";

  override get staysWithin(): boolean {
    return this.#isInChapter;
  }

  protected override renderHeader(): void {
    if (!this.#isInChapter) standAlone("Assignments");
  }

  protected override renderContent(filter = ""): void {
    // `using` ends the progress display when the method is left, also by an exception.
    using _loading = showProgress();
    const result = CONTROLLER.getService("Course").getAllAssignment(this.#courseid, filter);
    const choose = (chosen: string) => {
      this.renderContent(chosen);
      // Puts the keyboard focus back on the filter after the list has been drawn again.
      document.getElementById("attempt_status_filter")?.focus();
    };
    const choice = statusFilter(filter, choose);
    const card = (each: Assignment) => assignment(each, () => this.#open(each));
    // A failure keeps the filter on the page, and its retry asks with the same value.
    this.renderTemplate(
      result === "error"
        ? html`${choice}${failureNotice(() => this.renderContent(filter), ERROR_MESSAGE)}`
        : workList(choice, result.map(card), "No assignments available"),
      CHAPTER_REGION,
    );
  }

  override onBack(): void {
    disableZoom();
    platform.keepScreenOff();
    // The course opens from the callback of `turnTo`, not beside it, so the turn to portrait is
    // asked for first.
    turnTo("portrait", () => CONTROLLER.loadView("Course", this.#courseid), this.life);
  }

  /**
   * Without network nothing is touched: the check comes before the orientation is released and the
   * page is shown.
   */
  #open({ nid, title }: Assignment): void {
    if (!requireInternet()) return;
    platform.setDeviceOrientation("remove");
    showAssignmentContent(nid, this.#courseid, title, this.life);
  }
}

const assignment = (
  { nid, title, start_date, attempt_status, submitted_date }: Assignment,
  open: () => void,
) =>
  workCard({
    id: `assignment_${nid}`,
    title: safeHtml(title, "text"),
    lines: [
      `Starts On : ${listDate(start_date)}`,
      ["", "0"].includes(attempt_status) ? "Not Submitted " : `Submitted On : ${listDate(submitted_date)}`,
    ],
    open,
  });
