import type { TemplateResult } from "lit-html";
import { CONTROLLER } from "../../core/controller";
import { closeOpenDialog, type Text } from "../../core/dialogs";
import type { ScreenKey, ScreenParams } from "../../core/tables";
import { MavrinView } from "../../shell/frame/mavrinview";
import { bindMakeCallClick } from "../../shell/frame/menus/support";
import { form, showFieldError, showFormError } from "../../widgets/form/form";
import { oneTapAtATime } from "../../widgets/form/onetap";
import { type Entries, findProblem } from "../../widgets/form/rules";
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

  /** The keyboard takes half of the window, and must not hide the field that it types into. */
  protected override setCustomStyles(): void {
    this.listen(window, "resize", () =>
      document.querySelector("input:focus")?.scrollIntoView({ block: "nearest" }),
    );
  }

  /** Whether the entries meet their rules; the first that doesn't gets its message. */
  protected isValid(entries: Parameters<typeof findProblem>[0]): boolean {
    const problem = findProblem(entries);
    if (problem) showFieldError(...problem);
    return !problem;
  }

  /** Tells why the student was not let in. */
  display_login_error(message: Text): void {
    showFormError(message);
    this.bindLinks();
  }

  /** Makes the links in the message that has just been shown work. */
  protected bindLinks(): void {
    bindMakeCallClick();
    for (const link of document.querySelectorAll<HTMLElement>(".already_exist_user")) {
      link.onclick = () => this.whileLoading(200, () => this.openSignin());
    }
  }

  /** Where the word "login" in a message leads. */
  protected openSignin(): void {
    closeOpenDialog();
    this.leaveFor("Signin");
  }

  /** The screen takes no more taps while the next one loads. */
  protected leaveFor<K extends ScreenKey>(key: K, ...params: ScreenParams<K>): void {
    this.end();
    CONTROLLER.loadView(key, ...params);
  }

  /** Back to the form that has opened this step. */
  protected backToOpener(otherwise: "SendOtp" | "SigninLanding"): void {
    this.leaveFor(CONTROLLER.getVariable("preview") || otherwise);
    CONTROLLER.setVariable("preview", undefined);
  }

  /** Back to the one of these forms that the student came from, else to the landing. */
  protected backToPrevious(forms: ("Signin" | "DorvikStudent")[]): void {
    const previous = forms.find((key) => key === CONTROLLER.origin.from);
    this.leaveFor(previous ?? "SigninLanding");
  }
}
