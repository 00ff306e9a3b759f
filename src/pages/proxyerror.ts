import "../styles/index.css";
import "../configurations/app";
import { CONTROLLER } from "../core/controller";
import { preparePage } from "../shell/start/start";

await preparePage();
CONTROLLER.loadView("Error", "proxyerror");
