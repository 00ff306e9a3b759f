/*
 * Hands the generic screens and services to the shared controller and types the generic
 * configuration from the same two objects.
 */
import { CONTROLLER } from "../../core/controller";
import { VIEWCONFIG } from "./screens";
import { SERVICECONFIG } from "./services";

declare module "../../generic/tables" {
  interface GenericConfiguration {
    screens: typeof VIEWCONFIG;
    services: typeof SERVICECONFIG;
  }
}

CONTROLLER.loadConfig(SERVICECONFIG, VIEWCONFIG);
