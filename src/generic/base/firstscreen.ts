import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";

export * from "../../shell/start/firstscreen";

export function openSigninScreen(): void {
  CONTROLLER.loadView("Signin");
}

export function openFirstScreen(): void {
  CONTROLLER.loadView(settings.FIRST_SCREEN === "HomePage" ? "HomePage" : "AllSubjects");
}
