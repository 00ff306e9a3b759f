/*
 * Once the page is prepared, draws the BootstrapFailed screen with the query's `classname`, or
 * with an empty string without one.
 */
import "../styles/index.css";
import "../configurations/app";
import { CONTROLLER } from "../core/controller";
import { extractQueryParam } from "../core/markup/text";
import { preparePage } from "../shell/start/start";

preparePage().then(() => CONTROLLER.loadView("BootstrapFailed", extractQueryParam().classname ?? ""));
