/*
 * Sets up the planner page and joins the calendar to the rest of the app. The calendar asks for a
 * range, the Calender service answers, and a click on a test opens its own view with the event as
 * argument. The origin is set on each visit, so that what is started later knows where it came
 * from.
 */
import { html } from "lit-html";
import { PLANNER_TITLE } from "../../../config/constants";
import { CONTROLLER } from "../../../core/controller";
import { TestsView } from "../../../quiz/series/testsview";
import { requireInternet } from "../../../shell/frame/online";
import { leaveLanding, renderFooter } from "../../../shell/places/footer";
import { setUserProductType } from "../../../shell/student/product";
import { initializeCalender } from "./calendar";

/** The calendar of the active group's tests. */
export class PlannerView extends TestsView {
  override getTitle(): string {
    return PLANNER_TITLE;
  }

  protected override renderContent(): void {
    setUserProductType(true);
    CONTROLLER.enter({});
    CONTROLLER.origin = { from: "Planner", title: "" };
    renderFooter("Planner");
    // Built by hand rather than in the template, because the calendar needs this very node to
    // render into.
    const page = document.createElement("main");
    page.className = "page calender_wrapper";
    this.renderTemplate(html`${page}`, "content_wrapper");
    initializeCalender(page, this.life, {
      // Only a list counts as success, even an empty one. Any other reply becomes undefined, upon
      // which the calendar offers to fetch again.
      fetch: (start, end, use) =>
        CONTROLLER.getService("Calender").getAllCalenderEvents(
          start,
          end,
          this.newestReply((events) => use(Array.isArray(events) ? events : undefined)),
        ),
      open: (event) => requireInternet() && CONTROLLER.loadView("PlannerDialog", event),
    });
    CONTROLLER.prepareView("PlannerDialog");
  }

  override onBack(): void {
    leaveLanding("Planner");
  }
}
