/*
 * Lists the support numbers and the mail address from the settings as rows to tap. A tap on a
 * number is recorded in the statistics and then dialled; a tap on the address opens a mail to it.
 * Each row shows a spaced-out form of its value, while the action gets the value as it is in the
 * settings.
 */
import { html } from "lit-html";
import { CONTACT_US } from "../../../config/constants";
import { settings } from "../../../config/settings";
import { icon } from "../../../core/markup/icons";
import { client, platform } from "../../../native";
import { OBJECT_USER_ID } from "../../../session/session";
import { backToLessons, PlainView } from "../plainview";
import "./contactus.css";

interface Line {
  label: string;
  number: string;
  /**
   * Left out, the row shows no hours.
   */
  hours?: string;
  /** Its name in the statistics, where that is another. */
  tracked?: string;
}

const HOURS = "(10am - 7pm)";

export class ContactUsView extends PlainView {
  override getTitle(): string {
    return CONTACT_US;
  }

  protected override renderContent(): void {
    const lines = [
      { label: "Classroom Support", number: settings.CLASS_ROOM_SUPPORT, hours: HOURS },
      {
        label: "Tomsar/mavrin Student Support",
        number: settings.MAVRIN_STUDENT_SUPPORT,
        hours: HOURS,
        tracked: "Live/mavrin Student Support",
      },
      { label: "Sales Inquiry", number: settings.DORVIK_SUPPORT_NO },
    ];
    this.renderTemplate(contactus(lines, settings.CONTACT_US_EMAIL), "content_wrapper");
  }

  override onBack(): void {
    backToLessons();
  }
}

/**
 * Without a tracked name the label is recorded. "+441234567890" under "Sales Inquiry" becomes
 * "Clicked on Sales Inquiry(+44-1234567890)".
 */
function call({ label, number, tracked = label }: Line): void {
  const action = `Clicked on ${tracked}(${number.slice(0, 3)}-${number.slice(3)})`;
  client.trackScreen("Contact_us", "Call from App", action, "", OBJECT_USER_ID, "");
  platform.makeCall(number);
}

const write = (mailbox: string) => platform.sendMailUsingGmail([mailbox], "Mavrin Support", "", "");

/**
 * "+441234567890" becomes "+44 123-456-7890". A number of fewer than nine characters doesn't match
 * and is shown unchanged.
 */
const shown = (number: string) => number.replace(/^(.{3})(.{3})(.{3})/, "$1 $2-$3-");

const row = (label: string, text: string, run: () => void, hours = "") => html`
  <div class="row">
    <button type="button" class="grow" @click=${run}>
      <span><small>${label}</small><b>${text}</b>&nbsp; <span class="hours soft">${hours}</span></span>
    </button>
  </div>`;

/**
 * The zero-width space after the @ lets a long address break there on a narrow screen. It is only
 * in the shown text; write gets the plain mailbox.
 */
const contactus = (lines: Line[], mailbox: string) => html`
  <main class="page narrow contactus">
    <section class="list">
      <header>
        <h2>${icon("phone")}Need Help?</h2>
        <p class="soft">We are here to help you. You can call our support team or can just drop a mail to us.</p>
      </header>
      ${lines.map((line) => row(line.label, shown(line.number), () => call(line), line.hours))}
    </section>
    <section class="list">
      <header><h2>${icon("mail")}Email</h2></header>
      ${row("Mail ID", mailbox.replace("@", "@\u200b"), () => write(mailbox))}
    </section>
  </main>`;
