import "../styles/index.css";
import { state } from "../config/state";
import { CONTROLLER } from "../core/controller";
import { platform } from "../native";
import { preparePage } from "../shell/start/start";
import { openPage } from "../shell/start/startpage";

state.NETWORK_BOOTSTRAP = true;
await preparePage();
if (platform.getBootstrapStatus() !== "completed") CONTROLLER.loadView("Signin");
else openPage("index");
