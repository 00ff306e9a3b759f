import "../styles/index.css";
import "../configurations/app";
import { CONTROLLER } from "../core/controller";
import { openPage } from "../core/startpage";
import { platform } from "../native";
import { signinState } from "../session/signinstate";
import { preparePage, resumeBootstrap } from "../shell/start/start";

signinState.NETWORK_BOOTSTRAP = true;
preparePage().then(async () => {
  if (platform.getBootstrapStatus() === "completed") openPage("index");
  else if (!(await resumeBootstrap())) CONTROLLER.loadView("Signin");
});
