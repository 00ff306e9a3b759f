import { html } from "lit-html";
import { button, closeButton, closeOpenDialog, openDialog } from "../../core/dialogs";
import { platform } from "../../native";
import type { Language } from "../../services/account/settings";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { languagesOf } from "../services/contentutils";

export function resetLanguage(): void {
  if (settings.ENABLE_LANG_SUPPORT) platform.setPreference("lang", settings.GLOBAL_LANG);
}

/** Goes on once the language is settled: the learner chooses it for a chapter that has several. */
export function withLanguage(chapter: object, offersAll: boolean, goOn: () => void): void {
  const own = settings.ENABLE_LANG_SUPPORT ? languagesOf(chapter) : [];
  const setLanguage = (tid?: string) => {
    if (tid) platform.setPreference("lang", tid);
    goOn();
  };
  const known = own.length > 1 ? CONTROLLER.getService("Settings").getAllLanguages().lang : [];
  const offered = offersAll ? known : own.flatMap((tid) => known.find((each) => each.tid === tid) ?? []);
  if (offered.length) selectLanguagedialog(offered, setLanguage);
  else setLanguage(own[0]);
}

function selectLanguagedialog(languages: Language[], choose: (tid?: string) => void): void {
  const confirm = () => {
    const chosen = dialog.querySelector<HTMLInputElement>(":checked")?.value;
    closeOpenDialog();
    choose(chosen);
  };
  const dialog = openDialog(
    "Choose Language",
    html`${closeButton}
      <div id="lang_dialog" role="radiogroup" aria-labelledby="alert_title">${languages.map(choice)}</div>
      ${button("Ok", confirm)}`,
  );
}

const choice = ({ tid, name }: Language, index: number) => html`
  <label class="choice">
    <input type="radio" name="language" id="languageid-${tid}" value=${tid} ?checked=${index === 0} />
    ${name === "Hindi" && settings.PROJECT_TITLE.toLowerCase() === "quenbo-strell" ? "हिंदी" : name}
  </label>`;
