import { html, nothing } from "lit-html";
import { state } from "../config/state";
import { client, platform } from "../native";
import { leaveNotification } from "../shell/links/leavenotification";
import { CONTROLLER } from "./controller";
import { button, closeOpenDialog, openChoices, openDialog, type Text } from "./dialogs/box";
import { replaceURLWithHTMLLinks } from "./text";

export { backFromSolution, showSolutionDialog } from "../shell/frame/solution";
export { captureRollNumber, rollNumberThankYou } from "../widgets/rollnumber/rollnumber";
export { button, closeButton, closeOpenDialog, openChoices, openDialog, type Text } from "./dialogs/box";
export { closeDialog, closeLayer, openLayer } from "./dialogs/layer";

/**
 * A message with "Ok". The caller goes on at once. Only "Ok" runs the callback, and not on the test series
 * screen.
 */
export function corvane_dialog_show(text: Text, callback?: () => void): void {
  const ok = () => {
    const screen: string = CONTROLLER.activeViewName;
    if (screen === "TestSeries") return;
    leaveNotification(text);
    callback?.();
  };
  openChoices(text, { Ok: ok });
}

/** Other words for the buttons: `openChoices`. */
export function corvane_confirm_dialog_show(text: Text, callback: () => void): void {
  openChoices(text, { Ok: callback, Cancel: () => {} });
}

/** The app's own boxes in place of the page's. A confirmation answers through its callback alone. */
export function replacePageBoxes(): void {
  window.alert = corvane_dialog_show;
  if (state.NETWORK_BOOTSTRAP) return;
  window.confirm = (text = "", callback = () => {}) => {
    corvane_confirm_dialog_show(text, callback);
    return false;
  };
}

export function corvane_update_dialog_show(title: string, description: string): void {
  const update = () => {
    platform.setPreference("update_app_dailog", "true");
    client.installApplication();
  };
  const isOptional = platform.getPreference("force_update_app") === "false";
  const withScheme = description.replace(/(?<![\w/.@-])www\./gi, "https://$&");
  openDialog(
    html`<h2>Update</h2>`,
    html`<h3>${title}</h3><p>${replaceURLWithHTMLLinks(withScheme)}</p>
      ${button("UPDATE NOW", update)} ${isOptional ? button("LATER", closeOpenDialog) : nothing}`,
  );
}
