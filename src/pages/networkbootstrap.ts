import "../styles/index.css";
import "../configurations/app";
import { CONTROLLER } from "../core/controller";
import { openPage } from "../core/startpage";
import { platform } from "../native";
import { signinState } from "../session/signinstate";
import { preparePage } from "../shell/start/start";

signinState.NETWORK_BOOTSTRAP = true;
preparePage().then(() => {
  if (platform.getBootstrapStatus() !== "completed") CONTROLLER.loadView("Signin");
  else openPage("index");
});
