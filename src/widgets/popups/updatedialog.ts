import { html, nothing } from "lit-html";
import { button, closeOpenDialog, openDialog } from "../../core/dialogs";
import { silenceMedia } from "../../core/dom/media";
import { currentLife, PAGE_LIFE } from "../../core/life/life";
import { replaceURLWithHTMLLinks } from "../../core/markup/text";
import { client, platform } from "../../native";

/** A forced update covers the app, where there is network to get it. True when it does. */
export function showForcedUpdate(): boolean {
  const isForced = platform.getPreference("force_update_app") === "true" && platform.getNetworkState();
  if (isForced) corvane_update_dialog_show();
  return isForced;
}

/** Offers the update that the portal has described. */
export function corvane_update_dialog_show(
  title = platform.getPreference("dailog_title"),
  description = platform.getPreference("dailog_description"),
): void {
  // A forced one stays, whoever has found it first.
  if (document.querySelector(".forced_update")) return;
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
    isOptional ? "" : "forced_update",
    isOptional ? currentLife() : PAGE_LIFE,
  );
  if (!isOptional) silenceMedia();
}
