/*
 * Shows the about screen: the introduction below, placed in the list that infolist draws, without
 * search, right menu or footer. Back depends on the origin that the controller holds, since this
 * screen can be reached from several places.
 */
import { html } from "lit-html";
import { ABOUT_US_TITLE } from "../../config/constants";
import { CONTROLLER } from "../../core/controller";
import { openBrowsedPlace } from "../../shell/frame/back/wayback";
import { MavrinView } from "../../shell/frame/mavrinview";
import { hideFooter, openLessons } from "../../shell/places/footer";
import { infolist } from "../../shell/student/about";

export class InfoListView extends MavrinView {
  override getTitle(): string {
    return ABOUT_US_TITLE;
  }

  /**
   * The literal type keeps false from widening to boolean.
   */
  protected override getHeader() {
    return { search: false, rightMenu: false as const };
  }

  protected override renderContent(): void {
    this.renderTemplate(infolist(introduction()), "content_wrapper");
    hideFooter();
  }

  /**
   * A shared video needs its link to load again, and the subjects go through openLessons. The two
   * screens named together load without parameters. From elsewhere, such as a chapter, the browsed
   * place opens.
   */
  override onBack(): void {
    const { origin } = CONTROLLER;
    if (origin.from === "VideoShare") CONTROLLER.loadView("VideoShare", origin.link);
    else if (origin.from === "ChooseClass" || origin.from === "TestCollection")
      CONTROLLER.loadView(origin.from);
    else if (origin.from === "AllSubjects") openLessons();
    else openBrowsedPlace();
  }
}

const introduction = () => html`
  <p>
    Dorvik prepares students for medical and engineering entrance exams and for their school years. Mavrin brings
    its teachers' lectures, e-books and tests to your tablet or phone, to study wherever you are and at your own pace.
  </p>
  <img src="../images/dorvik-logo-new.png" alt="Dorvik" width="72" height="72" />`;
