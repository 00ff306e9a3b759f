/*
 * Once the page is prepared, loads the Bootstrap screen if there is user data and the bootstrap
 * isn't completed, and otherwise opens the index page.
 */
import "../styles/index.css";
import "../configurations/app";
import { CONTROLLER } from "../core/controller";
import { openPage } from "../core/startpage";
import { client, platform } from "../native";
import { OBJECT_USER_DATA } from "../session/session";
import { preparePage } from "../shell/start/start";

preparePage().then(() => {
  client.showDialog();
  if (platform.getBootstrapStatus() !== "completed" && OBJECT_USER_DATA) CONTROLLER.loadView("Bootstrap");
  else openPage("index");
});
