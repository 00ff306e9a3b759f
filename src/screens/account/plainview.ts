import { CONTROLLER } from "../../core/controller";
import type { HeaderOptions } from "../../shell/frame/header";
import { MavrinView } from "../../shell/frame/mavrinview";

/** Base of a signed-in student's account screens: a title and "back" above, and no footer. */
export abstract class PlainView<P extends unknown[] = []> extends MavrinView<P> {
  protected override getHeader(): HeaderOptions {
    return { search: false, rightMenu: false };
  }

  protected override setCustomStyles(): void {
    document.getElementById("footer_wrapper")?.replaceChildren();
  }

  override onBack(): void {
    CONTROLLER.loadView("AllSubjects");
  }
}

/** The subjects, as lessons to watch or to listen to: the way the student left them. */
export function backToLessons(): void {
  if (CONTROLLER.getVariable("audioPrep")) CONTROLLER.loadView("AllSubjects", "AudioPrep");
  else CONTROLLER.loadView("AllSubjects");
}
