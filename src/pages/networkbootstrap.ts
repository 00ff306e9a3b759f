import "../styles/index.css";
import "../configurations/app";
import { CONTROLLER } from "../core/controller";
import { openPage } from "../core/startpage";
import { platform } from "../native";
import { needsSignin } from "../session/needssignin";
import { signinState } from "../session/signinstate";
import { preparePage } from "../shell/start/start";

signinState.NETWORK_BOOTSTRAP = true;
preparePage().then(() => {
  // Content that was cut off on its way goes on from the start page.
  if (platform.getBootstrapStatus() === "completed" || !needsSignin()) openPage("index");
  else CONTROLLER.loadView("Signin");
});
