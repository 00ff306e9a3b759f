import { html, type TemplateResult } from "lit-html";
import { CONTROLLER } from "../../core/controller";
import type { Text } from "../../core/dialogs";
import { client } from "../../native";
import { showLoading } from "../../shell/frame/cover";
import { MavrinView } from "../../shell/frame/mavrinview";
import { bindMakeCallClick } from "../../shell/frame/support";
import { errorArea } from "./fields";
import type { Entries } from "./rules";
import "./account.css";

/** Base of the screens that lead into the app: they have no header and no footer, and most hold a form. */
export abstract class AccountView<P extends unknown[] = []> extends MavrinView<P> {
  #isLoading = false;

  protected override renderHeader(): void {
    for (const id of ["header_wrapper", "footer_wrapper"]) document.getElementById(id)?.replaceChildren();
  }

  /** A form with one button. What the portal refuses shows between the fields and the button. */
  protected form(
    fields: TemplateResult,
    label: string,
    submit: (entries: Entries) => unknown,
  ): TemplateResult {
    const onSubmit = (event: SubmitEvent) => {
      event.preventDefault();
      // The keyboard goes, and a field that was being changed notices it.
      if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
      const entries = Object.fromEntries(new FormData(event.currentTarget as HTMLFormElement)) as Entries;
      this.clearErrors();
      this.whileLoading(300, () => submit(entries));
    };
    return html`
      <form novalidate @submit=${onSubmit}>${fields}${errorArea}<button class="button">${label}</button></form>`;
  }

  /** Waits until the progress indicator shows: the page may stand still during what follows. A second tap is lost. */
  protected async whileLoading(milliseconds: number, run: () => unknown): Promise<void> {
    if (this.#isLoading) return;
    this.#isLoading = true;
    await showLoading("Loading...", milliseconds);
    try {
      // The student may have gone back meanwhile.
      if (!this.life.aborted) await run();
    } finally {
      client.closeProgressBar();
      this.#isLoading = false;
    }
  }

  /** Tells what is wrong with a field, right below it. */
  display_error_message(id: string, message: string): void {
    this.clearErrors();
    const box = document.createElement("p");
    box.id = "info_errmsg";
    box.className = "error info_errmsg_valid";
    box.textContent = message;
    document.getElementById(`${id}_id`)?.after(box);
    const field = document.getElementById(id);
    field?.setAttribute("aria-invalid", "true");
    field?.setAttribute("aria-describedby", box.id);
    field?.focus();
  }

  /** Tells why the student was not let in. */
  display_login_error(message: Text): void {
    client.closeProgressBar();
    const area = document.querySelector<HTMLElement>(".error-div");
    const text = area?.querySelector(".error-text");
    if (!area || !text) return;
    this.renderTemplate(html`${message}`, text);
    area.hidden = false;
    area.scrollIntoView({ block: "nearest" });
    bindMakeCallClick();
    for (const link of area.querySelectorAll<HTMLElement>(".already_exist_user")) {
      link.onclick = () => this.whileLoading(200, () => CONTROLLER.loadView("Signin"));
    }
  }

  private clearErrors(): void {
    document.querySelector(".info_errmsg_valid")?.remove();
    document.querySelector("[aria-invalid]")?.removeAttribute("aria-invalid");
    const area = document.querySelector<HTMLElement>(".error-div");
    if (area) area.hidden = true;
  }
}
