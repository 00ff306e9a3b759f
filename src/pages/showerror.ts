/*
 * Once the page is prepared, draws the Error screen with the query's `error`; a missing or empty
 * one gives way to the general message.
 */
import "../styles/index.css";
import "../configurations/app";
import { ERROR_MESSAGE } from "../config/messages";
import { CONTROLLER } from "../core/controller";
import { extractQueryParam } from "../core/markup/text";
import { preparePage } from "../shell/start/start";

preparePage().then(() => CONTROLLER.loadView("Error", extractQueryParam().error || ERROR_MESSAGE));
