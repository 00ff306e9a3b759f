import "../styles/index.css";
import { start } from "../shell/start/start";

start();
