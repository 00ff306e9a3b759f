/*
 * Starts the app from its index page, by way of `guard`.
 */
import "../styles/index.css";
import "../configurations/app";
import { guard } from "../native/guard";
import { start } from "../shell/start/start";

guard("start", start)();
