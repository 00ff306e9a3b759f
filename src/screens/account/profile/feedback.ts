/*
 * Draws a form with the student's name and number filled in and an empty message field. Submitting
 * shows a message on the device and leaves the page as it is. Title and content are its own;
 * header, footer and the way back to the subjects come from PlainView.
 */
import { html } from "lit-html";
import { FEEDBACK_TITLE } from "../../../config/constants";
import { USER_LOGOUT_ERROR } from "../../../config/messages";
import { platform } from "../../../native";
import { OBJECT_USER_DATA } from "../../../session/session";
import { getUserFullName } from "../../../shell/student/user";
import { field, mobileField } from "../../../widgets/form/fields";
import { bareForm } from "../../../widgets/form/form";
import { PlainView } from "../plainview";
import "./profile.css";

/** The portal takes no feedback, so the form sends nothing. */
export class FeedBackView extends PlainView {
  override getTitle(): string {
    return FEEDBACK_TITLE;
  }

  protected override renderContent(): void {
    const { mobile } = OBJECT_USER_DATA ?? {};
    // The callback takes no entries, so whatever was typed is dropped.
    const form = bareForm(userfeedback(getUserFullName(), mobile), () =>
      platform.showMessage(USER_LOGOUT_ERROR),
    );
    this.renderTemplate(html`<main class="page narrow above_bar profile">${form}</main>`, "content_wrapper");
  }
}

/**
 * Without user data the mobile is undefined, and the number field is made without a value.
 */
const userfeedback = (fullname: string, mobile?: string) => html`
  ${field({ id: "name", label: "Name", value: fullname, autocomplete: "name" })}
  ${mobileField("Phone Number", mobile)}
  ${field({ id: "message", label: "Message", maxlength: 250 })}
  <div class="bottom_bar"><button class="button feedback_submit">SUBMIT</button></div>`;
