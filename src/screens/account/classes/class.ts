/*
 * Shows the classes to a new student and keeps the chosen one in shared variables for the later
 * steps. A class with one stream or none is settled at once and leads to the survey; others go to
 * the stream list first. Going back depends on how the student came in.
 */
import { APP_USER_CLASSES, type StudentClass } from "../../../config/classes";
import { CONTROLLER } from "../../../core/controller";
import { parse, platform } from "../../../native";
import type { Registration } from "../../../services/account/account";
import { ssoLogout } from "../../../shell/entry/signon";
import { requireInternet } from "../../../shell/frame/online";
import { classes } from "../../../widgets/lists/classlist";
import { AccountView } from "../accountview";
import { trackGuest } from "../registration/analytics";
import { setGroups, tagsOfClass } from "./tagging";

/** A new student chooses their class. */
export class ClassView extends AccountView {
  protected override renderContent(): void {
    // Leaves before the registration is marked as started, so an offline visit doesn't count as
    // one.
    if (!requireInternet()) return this.onBack();
    const choose = this.reply((chosen: StudentClass) => this.choose(chosen));
    this.renderTemplate(classes(APP_USER_CLASSES.classes, choose), "content_wrapper");
    platform.setProperty("registration", "started");
  }

  /** Leads to where the registration began. */
  override onBack(): void {
    // Missing or unreadable details fall back to an empty object, which counts as no single
    // sign-on and leads to the registration form.
    const { phone, sso_username } = parse<Registration>(CONTROLLER.getVariable("userJson") ?? "") ?? {};
    if (CONTROLLER.origin.from === "SigninCompleteProfile") {
      this.leaveFor("SigninCompleteProfile");
    } else if (CONTROLLER.getVariable("dorvikstudentlogin") === "true") {
      // Cleared on the way out, or a later registration would also lead back to this form.
      CONTROLLER.setVariable("dorvikstudentlogin", undefined);
      this.leaveFor("DorvikStudent");
    } else if (!sso_username) {
      this.leaveFor("Register");
    } else if (platform.getNetworkState()) {
      this.whileLoading(0, () => ssoLogout(phone));
    } else {
      this.leaveFor("SigninRedirect");
    }
  }

  private choose(chosen: StudentClass): void {
    CONTROLLER.setVariable("userclass", chosen.title);
    trackGuest(`Select_Class_${chosen.title}`, "Select Class", chosen.title);
    const tags = tagsOfClass(chosen);
    if (!tags) return this.leaveFor("Streams", chosen.streams);
    // The tags must be stored before the survey opens, as it gets no parameters.
    setGroups(tags);
    this.leaveFor("DorvikSurvey");
  }
}
