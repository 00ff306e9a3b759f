import { onlineServices } from "../../legacy/online/services";
import { transferServices } from "../../legacy/transfer/screens";
import { SERVICECONFIG as shared } from "../app/services";
import { genericServices } from "./genericservices";

/** Shared code may ask for any of the app's services; none loads before a screen needs it. */
export const SERVICECONFIG = { ...shared, ...genericServices, ...onlineServices, ...transferServices };
