import "../styles/index.css";
import { CONTROLLER } from "../core/controller";
import { client } from "../native";
import { preparePage } from "../shell/start/start";

await preparePage();
CONTROLLER.loadView("Error", "proxyerror");
client.removeDialog();
