import { html } from "lit-html";
import { SSO_ERROR } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import type { Text } from "../../../core/dialogs";
import { platform } from "../../../native";
import { leaveForSignOn, OBJECT_SSO_USERNAME, setSsoUsername, ssoLogout } from "../../../shell/entry/signon";
import { requireInternet } from "../../../shell/frame/online";
import { AccountView } from "../accountview";
import { signinPage } from "../frame";
import { helpSlider, isHelpDue } from "./helpslider";

interface Params {
  /** The name to sign in with on the site. */
  username?: string;
  /** Why the last sign-in failed. */
  error_msg?: Text;
  showSignUp?: boolean;
}

/** Hands the student over to the sign-on site, which sends them back to the start page. */
export class SigninRedirectView extends AccountView<[params?: Params]> {
  protected override renderContent(params?: Params): void {
    const former = halfRegisteredStudent();
    const goOn = () => {
      const message = params?.error_msg ?? "";
      if (!platform.getNetworkState()) this.renderCard(params ? message : SSO_ERROR, params);
      else if (message) this.renderCard(message, params);
      else this.leave(former || rememberedStudent(), params);
    };
    if (isHelpDue()) this.renderTemplate(html`${helpSlider(goOn)}`, "content_wrapper");
    else goOn();
  }

  override onBack(): void {
    platform.closeApplication();
  }

  /** The site would let a student in again whose session there has not ended. */
  private leave(former: string, params?: Params): void {
    if (former) {
      setSsoUsername(former);
      // The way on where the site doesn't answer.
      this.renderCard("", params);
      ssoLogout();
    } else {
      this.renderTemplate(signinPage({ hasBack: false }), "content_wrapper");
      leaveForSignOn(params?.username, params?.showSignUp);
    }
  }

  private renderCard(message: Text, { username, error_msg, showSignUp }: Params = {}): void {
    const signIn = () => {
      if (!requireInternet()) return;
      if (error_msg) ssoLogout(username);
      else leaveForSignOn(username, showSignUp);
    };
    const content = signinredirect(message, signIn);
    this.renderTemplate(
      signinPage({ title: "LOGIN", content, hasBack: false, isShort: true }),
      "content_wrapper",
    );
    this.bindLinks();
  }

  /** Opens the form for an account of the portal's own, which must not go on with the sign-on site's student. */
  protected override openSignin(): void {
    platform.setPreference("ssoLogin", "");
    setSsoUsername("");
    super.openSignin();
  }
}

const signinredirect = (message: Text, signIn: () => void) => html`
  <p id="error_msg" role="alert">${message}</p>
  <button type="button" class="button wide" @click=${signIn}>SIGN-IN</button>`;

/** Who began to register, came from the site for it and did not end it. */
function halfRegisteredStudent(): string {
  if (platform.getProperty("registration") !== "started") return "";
  platform.setProperty("registration", "");
  return OBJECT_SSO_USERNAME || platform.getProperty("sso_username");
}

/** Who was signed in last, where the native part has kept that. */
function rememberedStudent(): string {
  const uid = platform.getPreference("userid");
  const user = uid ? CONTROLLER.getService("User").findUser("", uid) : undefined;
  return user?.sso_username ?? "";
}
