import { CONTROLLER } from "../../core/controller";
import { replaceWrappers } from "../../core/dom/page";
import { openLanding } from "../../shell/places/footer";
import { homeState } from "./state";

// The way into the verification of a signed-in student's number, and the way out.

export function loadGenerateOtp(): void {
  replaceWrappers();
  CONTROLLER.setVariable("verify_mob_for_login_user", "true");
  CONTROLLER.loadView("GenerateOtp");
}

export function leaveVerification(): void {
  if (homeState.CLASSROOM_USER === "true") openLanding("TestCollection");
  else CONTROLLER.loadView("AllSubjects");
}
