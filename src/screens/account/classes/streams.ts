/*
 * Shows the streams that the class screen hands over, stores the tags of the chosen one and moves
 * on to the survey. It draws its own header, since the base class empties the shared one.
 */
import { html } from "lit-html";
import type { Stream } from "../../../config/classes";
import { CONTROLLER } from "../../../core/controller";
import { iconButton } from "../../../core/markup/icons";
import { handleBackClick } from "../../../shell/frame/back/back";
import { classList } from "../../../widgets/lists/classlist";
import { AccountView } from "../accountview";
import { trackGuest } from "../registration/analytics";
import { setGroups, tagsOfStream } from "./tagging";

/** A new student chooses among the streams of their class. */
export class StreamsView extends AccountView<[streams: Stream[]]> {
  protected override renderContent(offered: Stream[]): void {
    const choose = this.reply((stream: Stream) => this.choose(stream));
    this.renderTemplate(streams(offered, choose), "content_wrapper");
  }

  override onBack(): void {
    this.leaveFor("Class");
  }

  /**
   * The tags are stored before leaving, as the survey gets no parameters. No partner is passed, so
   * a stream without one, like "Board", sends its own groups just once, unlike when a signed-in
   * student changes class.
   */
  private choose(stream: Stream): void {
    CONTROLLER.setVariable("selectedClassStream", stream);
    trackGuest(`Select_Stream_${stream.title}`, "Select Stream", stream.title);
    setGroups(tagsOfStream(stream));
    this.leaveFor("DorvikSurvey");
  }
}

const streams = (offered: Stream[], choose: (stream: Stream) => void) => html`
  <header id="streams_header_wrapper" class="bar">
    ${iconButton("back", "back", "Back", handleBackClick)}<h1>Select Your Stream</h1>
  </header>
  <main class="page narrow">${classList(offered, choose)}</main>`;
