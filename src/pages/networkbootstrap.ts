import "../styles/index.css";
import "../configurations/app";
import { CONTROLLER } from "../core/controller";
import { openPage } from "../core/startpage";
import { platform } from "../native";
import { OBJECT_USER_DATA } from "../session/session";
import { signinState } from "../session/signinstate";
import { preparePage, resumeBootstrap } from "../shell/start/start";

signinState.NETWORK_BOOTSTRAP = true;
preparePage().then(() => {
  if (platform.getBootstrapStatus() === "completed") openPage("index");
  else if (!OBJECT_USER_DATA || !resumeBootstrap(OBJECT_USER_DATA)) CONTROLLER.loadView("Signin");
});
