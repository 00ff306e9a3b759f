import { PAGE_LIFE } from "../life/life";
import { openChoices, type Text } from "./box";

export {
  button,
  closeButton,
  closeOnLeaving,
  closeOpenDialog,
  openChoices,
  openDialog,
  type Text,
} from "./box";
export { closeDialog, closeLayer, layersAbove, openLayer } from "./layer";

/** What "Ok" on a message does; `goOn` is the caller's own next step. */
type Acknowledge = (text: Text, goOn: () => void) => void;

let acknowledge: Acknowledge = (_text, goOn) => goOn();

export function onAcknowledge(run: Acknowledge): void {
  acknowledge = run;
}

/**
 * A message with "Ok". The caller goes on at once. Only "Ok" runs the callback. Since it may tell how a screen has
 * ended, it stays until it is read.
 */
export function corvane_dialog_show(text: Text, callback?: () => void): void {
  openMessage(text, callback);
}

/** A message on a screen that has nothing else to show. However it closes, by the back key too, the student goes on. */
export function showAndLeave(text: Text, leave: () => void, life?: AbortSignal): void {
  openMessage(text).addEventListener("dialogclose", leave, { signal: life });
}

const openMessage = (text: Text, callback = () => {}) =>
  openChoices(text, { Ok: () => acknowledge(text, callback) }, PAGE_LIFE);

/** Tells why something doesn't open. */
export function refuse(reason: Text): false {
  corvane_dialog_show(reason);
  return false;
}

/** `openChoices` has other words on its buttons. */
export function corvane_confirm_dialog_show(text: Text, callback: () => void): void {
  openChoices(text, { Ok: callback, Cancel: () => {} });
}

/** The app's own boxes in place of the page's. A confirmation answers through its callback alone. */
export function replacePageBoxes({ keepConfirm = false } = {}): void {
  window.alert = corvane_dialog_show;
  if (keepConfirm) return;
  window.confirm = (text = "", callback = () => {}) => {
    corvane_confirm_dialog_show(text, callback);
    return false;
  };
}
