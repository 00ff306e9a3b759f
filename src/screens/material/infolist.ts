import { html } from "lit-html";
import { ABOUT_US_TITLE } from "../../config/constants";
import { CONTROLLER } from "../../core/controller";
import { icon } from "../../core/icons";
import { client, platform } from "../../native";
import { OBJECT_USER_ID, OBJECT_USER_NAME } from "../../session/session";
import { hideFooter, openLessons } from "../../shell/frame/footer";
import { MavrinView } from "../../shell/frame/mavrinview";
import { wayBack } from "../../shell/frame/wayback";
import { getProductExpiry } from "../../shell/student/user";
import "./infolist.css";

export class InfoListView extends MavrinView {
  override getTitle(): string {
    return ABOUT_US_TITLE;
  }

  protected override getHeader() {
    return { search: false, rightMenu: false as const };
  }

  protected override renderContent(): void {
    const products = CONTROLLER.getService("Settings").getUserProducts(OBJECT_USER_ID) || [];
    const titles = products.filter(({ type }) => type).map(({ title }) => title);
    const about = {
      username: OBJECT_USER_NAME,
      version_num: platform.getApplicationVersionName(),
      productTitle: titles.join(" , "),
      valid_upto: getProductExpiry(),
    };
    this.renderTemplate(infolist(about), "content_wrapper");
    hideFooter();
  }

  override onBack(): void {
    const previousView = CONTROLLER.getVariable("previousView");
    const shared = CONTROLLER.getVariable("videoShareParams");
    if (previousView === "VideoShare" && shared) {
      CONTROLLER.setVariable("videoShareParams", "");
      CONTROLLER.loadView("VideoShare", shared);
    } else if (previousView === "AllSubjects") {
      CONTROLLER.setVariable("previousView", "");
      openLessons();
    } else if (previousView === "ChooseClass") {
      CONTROLLER.loadView("ChooseClass");
    } else {
      const [screen, ...params] = wayBack({
        activecatid: CONTROLLER.getVariable("activecatid"),
        activecourseid: CONTROLLER.getVariable("activecourseid"),
      });
      CONTROLLER.loadView(screen, ...params);
    }
  }
}

const infolist = (about: Record<"username" | "version_num" | "productTitle" | "valid_upto", string>) => html`
  <main class="page narrow about">
    <button type="button" class="button outlined" @click=${() => client.showSystemSettings()}>
      ${icon("settings")}System Settings
    </button>
    <section class="card">
      <p>
        Dorvik prepares students for medical and engineering entrance exams and for their school years. Mavrin brings
        its teachers' lectures, e-books and tests to your tablet or phone, to study wherever you are and at your own pace.
      </p>
      <img src="../images/dorvik-logo-new.png" alt="Dorvik" width="72" height="72" />
      <p class="maker soft">Powered by <img src="../images/corvane-logo.png" alt="Corvane" width="32" height="32" /></p>
    </section>
    <section class="card">
      <p>The product(s) user registered to ${about.productTitle}.</p>
      <p>Product(s) registered to ${about.username}</p>
      ${about.valid_upto && html`<p>The product(s) valid upto ${about.valid_upto}.</p>`}
      <p class="soft">Platform Version ${about.version_num}<br />Application Version ${about.version_num}</p>
    </section>
  </main>`;
