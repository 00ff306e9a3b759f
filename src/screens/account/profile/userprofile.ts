/*
 * Shows the student's details in fields that can't be edited and, for a course with a limit, how
 * much of the watch time is used. The view gathers plain strings from the session and the student
 * helpers, and the templates below only lay them out. Missing details become empty strings, so the
 * page can be drawn without user data.
 */
import { html, nothing } from "lit-html";
import { MY_PROFILE_TITLE } from "../../../config/constants";
import { OBJECT_USER_DATA } from "../../../session/session";
import {
  getProductExpiry,
  getUserFullName,
  getWatchedHours,
  setProfileBackgroundColor,
} from "../../../shell/student/user";
import { field, frame } from "../../../widgets/form/fields";
import { backToLessons, PlainView } from "../plainview";
import "./profile.css";

export class UserProfileView extends PlainView {
  override getTitle(): string {
    return MY_PROFILE_TITLE;
  }

  protected override renderContent(): void {
    const { email = "", mobile = "", address = "" } = OBJECT_USER_DATA ?? {};
    const profile = { fullname: getUserFullName(), email, mobile, address };
    const usage = { prec: getWatchedHours(), valid_upto: getProductExpiry() };
    this.renderTemplate(userprofile(profile, usage), "content_wrapper");
    // Has to follow the render, since it looks up an element that the template has just made.
    setProfileBackgroundColor("#profile_user_name_info");
  }

  /**
   * Overrides the way back of PlainView, so a student who came from the audio lessons returns to
   * those.
   */
  override onBack(): void {
    backToLessons();
  }
}

type Profile = Record<"fullname" | "email" | "mobile" | "address", string>;

interface Usage {
  /** The share, as "45%"; "" for a course without a limit. */
  prec: string;
  /**
   * When "", the "Valid Till" part is left out.
   */
  valid_upto: string;
}

/**
 * An empty name gives an empty initial, as charAt(0) of "" is "".
 */
const userprofile = ({ fullname, email, mobile, address }: Profile, usage: Usage) => html`
  <div class="myprofile_sub_header"></div>
  <main class="page narrow profile">
    <div id="profile_user_name_info" aria-hidden="true"><span>${fullname.charAt(0).toUpperCase()}</span></div>
    <section class="card">
      ${field({ id: "fullname", label: "Full Name", value: fullname, isFixed: true })}
      ${field({ id: "email", label: "Email", value: email, isFixed: true })}
      ${field({ id: "mobile", label: "Phone Number", value: mobile, isFixed: true })}
      ${frame("address", "Address", html`<textarea id="address" placeholder="Address" readonly .value=${address}></textarea>`)}
    </section>
    ${usage.prec ? watchHours(usage) : nothing}
  </main>`;

/**
 * Called only with a share that isn't empty. parseInt stops at the percent sign, so "45%" gives
 * 45: the bar stands at 45 of 100 and the text says "55% left".
 */
function watchHours({ prec, valid_upto }: Usage) {
  const share = Number.parseInt(prec, 10);
  return html`
    <section id="progess_container" class="card">
      <p class="captions"><label for="usage">Watch hours used</label><b>${prec}</b></p>
      <progress id="usage" max="100" value=${share}></progress>
      <p class="captions soft">
        <span>${100 - share}% left</span>${valid_upto && html`<span>Valid Till ${valid_upto}</span>`}
      </p>
    </section>`;
}
