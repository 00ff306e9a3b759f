/*
 * Lets a signed-in student pick a class and, where it has several streams, a stream. Both screens
 * end in the same question, and only a yes stores the tags and starts the change.
 */
import { html } from "lit-html";
import { APP_USER_CLASSES, type Stream, type StudentClass } from "../../../config/classes";
import { CONTROLLER } from "../../../core/controller";
import { corvane_confirm_dialog_show } from "../../../core/dialogs";
import { changeClass } from "../../../shell/entry/changeclass";
import { classList } from "../../../widgets/lists/classlist";
import { PlainView } from "../plainview";
import { partnerClass, setGroups, type Tags, tagsOfClass, tagsOfStream } from "./tagging";

// A signed-in student changes to another class or stream.

export class retagClassView extends PlainView<[reason?: "changeClass"]> {
  override getTitle(): string {
    return "Select Class";
  }

  protected override renderContent(): void {
    // No tags means that the stream is still open, so the streams go along as the next screen's
    // parameter.
    const choose = (chosen: StudentClass) => {
      const tags = tagsOfClass(chosen);
      if (tags) askToChange(tags);
      else CONTROLLER.loadView("retagStreams", chosen.streams);
    };
    const list = classList(APP_USER_CLASSES.classes, choose);
    this.renderTemplate(html`<main class="page narrow">${list}</main>`, "content_wrapper");
  }
}

export class retagStreamsView extends PlainView<[streams: Stream[]]> {
  override getTitle(): string {
    return "Select Stream";
  }

  /**
   * For "Board" the search in "12th Class" finds the stream itself, so the groups read "Class XII
   * Premium Board,Class XII Premium Board".
   */
  protected override renderContent(streams: Stream[]): void {
    // Here groups always go out as a pair: a stream without a partner class, like "Board", names its own twice.
    const choose = (stream: Stream) =>
      askToChange(tagsOfStream(stream, partnerClass(stream) ?? "12th Class"));
    this.renderTemplate(
      html`<main class="page narrow">${classList(streams, choose)}</main>`,
      "content_wrapper",
    );
  }

  override onBack(): void {
    CONTROLLER.loadView("retagClass");
  }
}

/**
 * Cancelling leaves the stored tags as they were. After a yes they are stored first, because
 * changeClass is handed nothing and the choice travels in the variables.
 */
function askToChange(tags: Tags): void {
  corvane_confirm_dialog_show("Are you sure you want to change your class?", () => {
    setGroups(tags);
    changeClass();
  });
}
