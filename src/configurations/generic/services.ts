import { genericServices } from "../../generic/services/services";
import { SERVICECONFIG as shared } from "../app/services";

/** Shared code may ask for any of the app's services; none loads before a screen needs it. */
export const SERVICECONFIG = { ...shared, ...genericServices };
