/*
 * Starts the transfer page by way of `guard`, without importing the app's configuration.
 */
import "../styles/index.css";
import { startTransferPage } from "../legacy/transfer/page/start";
import { guard } from "../native/guard";

guard("start", startTransferPage)();
