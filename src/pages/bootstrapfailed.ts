import "../styles/index.css";
import "../configurations/app";
import { CONTROLLER } from "../core/controller";
import { extractQueryParam } from "../core/text";
import { preparePage } from "../shell/start/start";

await preparePage();
CONTROLLER.loadView("BootstrapFailed", extractQueryParam().classname ?? "");
