import "../styles/index.css";
import { CONTROLLER } from "../core/controller";
import { extractQueryParam } from "../core/text";
import { client } from "../native";
import { preparePage } from "../shell/start/start";

await preparePage();
CONTROLLER.loadView("Error", extractQueryParam().error ?? "");
client.removeDialog();
