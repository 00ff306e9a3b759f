import "../styles/index.css";
import "../configurations/app";
import { CONTROLLER } from "../core/controller";
import { client, platform } from "../native";
import { OBJECT_USER_DATA } from "../session/session";
import { preparePage } from "../shell/start/start";
import { openPage } from "../shell/start/startpage";

preparePage().then(() => {
  client.showDialog();
  if (platform.getBootstrapStatus() !== "completed" && OBJECT_USER_DATA) CONTROLLER.loadView("Bootstrap");
  else openPage("index");
});
