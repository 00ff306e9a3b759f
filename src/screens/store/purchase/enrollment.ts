import { html } from "lit-html";
import { CONTROLLER } from "../../../core/controller";
import { showProgress } from "../../../core/life/progress";
import { platform } from "../../../native";
import { storedProducts } from "../../../services/account/products";
import { OBJECT_USER_NAME } from "../../../session/session";
import { sayFailure } from "../../../shell/frame/notloaded";
import { openLanding } from "../../../shell/places/footer";
import { bareForm, showFieldError } from "../../../widgets/form/form";
import type { Entries } from "../../../widgets/form/rules";
import { rupees } from "../money";
import { doneSign, openPopup } from "../popup";
import { StoreView } from "../storeview";
import { type Education, enrollmentFoot, enrollmentHead } from "./enrollment.templates";
import { enrollmentRecord, findEnrollmentProblem } from "./enrollmentrules";
import { purchaseStep } from "./steps";

/** The first screen after a purchase. It is offered once, and may be left unsent. */
export class BuyNowEnrollmentView extends StoreView {
  /** The portal tells "0", a list that was never touched, from "", its first entry. */
  #stream = "0";

  override getTitle(): string {
    return "ENROLLMENT";
  }

  protected override renderContent(): void {
    using _loading = showProgress();
    const user = CONTROLLER.getService("User").findUser("", OBJECT_USER_NAME);
    const products = storedProducts();
    const education: Education = {
      studentClass: user?.student_class ?? "0",
      courses: products.map(({ title }) => title),
      chooseClass: (place) => {
        education.studentClass = place;
        this.#stream = "0";
        update();
      },
      chooseStream: (title) => {
        this.#stream = title;
      },
    };
    const head = enrollmentHead(user ?? {});
    const update = this.renderPage(() => {
      const fields = html`${head}${enrollmentFoot(user ?? {}, education)}`;
      return purchaseStep(
        "ENROLLMENT",
        bareForm(fields, (entries) => this.validateInfo(entries)),
      );
    });
    this.renderPaymentSuccessful();
    platform.setPreference("buynowsuccess", "");
  }

  override onBack(): void {
    openLanding("AllSubjects");
  }

  private renderPaymentSuccessful(): void {
    const paid = platform.getPreference("paymet_amount");
    const txnid = platform.getPreference("paymet_txnid");
    openPopup(this.life, {
      title: "PAYMENT SUCCESSFUL",
      content: (close) => html`
        ${doneSign}
        ${paid && html`<p class="paid">${rupees(Number(paid) || paid)}</p>`}
        ${txnid && html`<p class="soft">Txn ID: ${txnid}</p>`}
        <p>Please complete your enrollment information to complete this order.</p>
        <button type="button" class="button" @click=${close}>Continue</button>`,
    });
  }

  private validateInfo(entries: Entries): void {
    const problem = findEnrollmentProblem(entries);
    if (!problem) return this.saveUserInfo(enrollmentRecord({ ...entries, user_stream: this.#stream }));
    for (const panel of document.querySelectorAll<HTMLDetailsElement>(".purchase details")) panel.open = true;
    showFieldError(...problem);
  }

  private saveUserInfo(enrollment: Record<string, string>): void {
    this.whileLoading(() => {
      if (this.store.saveEnrollmentInfo(enrollment) === 200) CONTROLLER.loadView("BuyNowConfiramation");
      else sayFailure();
    });
  }
}
