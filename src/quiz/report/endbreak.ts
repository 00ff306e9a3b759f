import { closeLayer, layersAbove } from "../../core/dialogs";
import { showMenuIcons } from "../../core/dom/page";

/** A report in a lecture's break offers the dialog's "Continue". */
export function offerContinue(): void {
  showMenuIcons(["#continue_to_video"]);
  const button = document.getElementById("continue_to_video");
  // A report may be drawn again and again; the same listener is added only once.
  button?.addEventListener("click", EndBreak);
}

/** Closes the break with all that lies over it. With its dialog the quiz ends and the lecture goes on. */
export function EndBreak(): void {
  const dialog = document.getElementById("quiz_breaks_outer_wrapper");
  if (dialog) for (const layer of [...layersAbove(dialog), dialog]) closeLayer(layer);
}
