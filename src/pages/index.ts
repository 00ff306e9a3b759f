import "../styles/index.css";
import { guard } from "../native/guard";
import { start } from "../shell/start/start";

guard("start", start)();
