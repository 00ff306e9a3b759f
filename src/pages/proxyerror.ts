/*
 * Once the page is prepared, draws the Error screen with "proxyerror".
 */
import "../styles/index.css";
import "../configurations/app";
import { CONTROLLER } from "../core/controller";
import { preparePage } from "../shell/start/start";

preparePage().then(() => CONTROLLER.loadView("Error", "proxyerror"));
