// The generic build has a twin in place of this file: src/configurations/generic/index.ts.

import { CONTROLLER } from "../../core/controller";
import { publishStoreLinks } from "../../screens/store/pagefunctions";
import { VIEWCONFIG } from "./screens";
import { SERVICECONFIG } from "./services";

declare module "../../core/tables" {
  interface Configuration {
    screens: typeof VIEWCONFIG;
    services: typeof SERVICECONFIG;
  }
}

CONTROLLER.loadConfig(SERVICECONFIG, VIEWCONFIG);
publishStoreLinks();
