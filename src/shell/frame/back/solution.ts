import { html, render } from "lit-html";
import { OBJECT_BOOK } from "../../../config/constants";
import { ERROR_MESSAGE } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import { closeDialog, closeLayer, openLayer } from "../../../core/dialogs/layer";
import { icon } from "../../../core/markup/icons";
import { platform } from "../../../native";
import { failsMeanwhile } from "../../../native/guard";

/** The device needs this long to turn. */
export const TURNING = 500;

let SOLUTION_LANDSCAPE = false;
/** How the device was held when the solution opened, which then turns it. */
let wasLandscape = false;

const solution = () => document.querySelector(".solution_embed_wrapper");
const lecture = () => document.getElementById("lecture");

/**
 * Opens the layer in which a lecture or a document explains an answer. It shows once a screen has drawn into
 * its element; that screen ends what it has started there at the element's "dialogclose".
 */
export function showSolutionDialog(type: string): void {
  const earlier = solution();
  if (earlier) closeLayer(earlier);
  wasLandscape = window.innerWidth > window.innerHeight;
  const layer = openLayer({ class: "solution_embed_wrapper", "aria-label": "Solution" });
  layer.addEventListener("dialogclose", turnBack);

  const close = document.createDocumentFragment();
  render(
    html`<button type="button" class="icon_button close_solution" aria-label="Close" @click=${() => backFromSolution()}>
      ${icon("close")}
    </button>`,
    close,
  );
  layer.after(close);

  if (type === OBJECT_BOOK) return;
  platform.keepScreenOn();
  platform.setStatusAndNavigationBar(false);
}

/** Left open, an empty layer would take the next back key, and nobody sees it. */
export async function drawSolution(layer: Element, draw: () => unknown): Promise<void> {
  if (!(await failsMeanwhile(draw)) || !layer.isConnected || !layer.matches(":empty")) return;
  closeLayer(layer);
  corvane_dialog_show(ERROR_MESSAGE);
}

/** Once the open solution closes, the device is held as it was before; without this, upright. */
export function keepOrientation(): void {
  SOLUTION_LANDSCAPE = wasLandscape;
}

/** Leaves a solution, if one is open. */
export function backFromSolution(): void {
  const layer = solution();
  if (!layer) turnBack();
  // The quiz of a lecture's break lies in a dialog too, and goes on.
  if (layer && document.getElementById("quiz_breaks_outer_wrapper")) closeLayer(layer);
  else closeDialog();
}

function turnBack(): void {
  const orientation = SOLUTION_LANDSCAPE ? "landscape" : "portrait";
  SOLUTION_LANDSCAPE = false;
  // A lecture beneath goes on.
  if (lecture()) return platform.setDeviceOrientation("landscape");
  platform.keepScreenOff();
  platform.setDeviceOrientation(orientation);
  const beneath = CONTROLLER.activeView;
  setTimeout(() => {
    if (solution() || lecture()) return;
    // A screen that has taken over meanwhile holds the device as it needs it.
    if (orientation === "portrait" && !beneath?.life.aborted) platform.setDeviceOrientation(orientation);
    platform.setStatusAndNavigationBar(true);
  }, TURNING);
}
