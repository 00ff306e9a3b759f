import "../styles/index.css";
import { CONTROLLER } from "../core/controller";
import { preparePage } from "../shell/start/start";

await preparePage();
CONTROLLER.loadView("Error", "proxyerror");
