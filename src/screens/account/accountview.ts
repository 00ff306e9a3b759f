import type { TemplateResult } from "lit-html";
import { CONTROLLER } from "../../core/controller";
import type { Text } from "../../core/dialogs";
import { client } from "../../native";
import { MavrinView } from "../../shell/frame/mavrinview";
import { bindMakeCallClick } from "../../shell/frame/support";
import { form, showFieldError, showFormError } from "../../widgets/form/form";
import { oneTapAtATime } from "../../widgets/form/onetap";
import type { Entries } from "../../widgets/form/rules";
import "./account.css";

/** Base of the screens that lead into the app: they have no header and no footer, and most hold a form. */
export abstract class AccountView<P extends unknown[] = []> extends MavrinView<P> {
  protected readonly whileLoading = oneTapAtATime(this.life);

  protected override renderHeader(): void {
    for (const id of ["header_wrapper", "footer_wrapper"]) document.getElementById(id)?.replaceChildren();
  }

  protected form(
    fields: TemplateResult,
    label: string,
    submit: (entries: Entries) => unknown,
  ): TemplateResult {
    return form(fields, label, (entries) => this.whileLoading(300, () => submit(entries)));
  }

  display_error_message(id: string, message: string): void {
    showFieldError(id, message);
  }

  /** Tells why the student was not let in. */
  display_login_error(message: Text): void {
    client.closeProgressBar();
    showFormError(message);
    bindMakeCallClick();
    for (const link of document.querySelectorAll<HTMLElement>(".already_exist_user")) {
      link.onclick = () => this.whileLoading(200, () => this.openSignin());
    }
  }

  /** Where the word "login" in a message leads. */
  protected openSignin(): void {
    CONTROLLER.loadView("Signin");
  }
}
