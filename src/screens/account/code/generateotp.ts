/*
 * Offers a signed-in student two ways on: have a code sent to the number of the account, or go and
 * enter another. Both lead to VerifyOrUpdateMobile, and the variable "verifyorupdate" tells that
 * screen which was chosen. Back leaves the verification altogether.
 */
import { html } from "lit-html";
import { INVALID_MOBILE_NUMBER_MESSAGE } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import { platform } from "../../../native";
import { OBJECT_USER_DATA } from "../../../session/session";
import { errorArea } from "../../../widgets/form/form";
import { leaveVerification } from "../../home/verification";
import { AccountView } from "../accountview";
import { signinPage } from "../frame";
import { callGenerateOtp, lastDigits, sayCodeIsSent } from "./sendcode";

/** Asks a signed-in student, once, to confirm the account's number or to give another. */
export class GenerateOtpView extends AccountView {
  protected override renderContent(): void {
    // Written when the screen is drawn, not when the student answers, so going back counts as
    // having been asked.
    platform.setPreference("required_mob_verification", "false");
    CONTROLLER.setVariable("classroomgroup", "false");
    const { email = "", mobile = "" } = OBJECT_USER_DATA ?? {};
    const content = generateotp({
      mobile,
      // Sends the code before leaving, while "update" leaves at once, as there is no new number to
      // send to yet.
      verify: () => this.whileLoading(200, () => this.verify(email, mobile)),
      update: () => this.goOn("update"),
    });
    this.renderTemplate(signinPage({ title: "GET OTP ON PHONE", content }), "content_wrapper");
  }

  override onBack(): void {
    leaveVerification();
  }

  private verify(email: string, mobile_no: string): void {
    // An account without a number arrives here as "", and no request is made for it.
    if (!mobile_no) return corvane_dialog_show(INVALID_MOBILE_NUMBER_MESSAGE);
    // After a refusal the student stays here, with the reason shown on this screen.
    if (!callGenerateOtp({ email, mobile_no }, this)) return;
    sayCodeIsSent();
    this.goOn("verify");
  }

  /**
   * The variable has to be set before leaving, because VerifyOrUpdateMobileView reads it while it
   * is being created.
   */
  private goOn(mode: "verify" | "update"): void {
    CONTROLLER.setVariable("verifyorupdate", mode);
    this.leaveFor("VerifyOrUpdateMobile");
  }
}

const generateotp = (data: { mobile: string; verify(): void; update(): void }) => html`
  <p>
    If the last four digits of the registered number <b>xxxxxx${lastDigits(data.mobile, 4)}</b> is correct click
    Generate OTP, else click on Update to change your contact number.
  </p>
  <div class="side_by_side">
    <button type="button" class="button" @click=${data.verify}>Get OTP on Phone</button>
    <button type="button" class="button outlined" @click=${data.update}>Update Number</button>
  </div>
  ${errorArea}`;
