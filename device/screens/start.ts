import type { startScreens } from "../../src/shell/start/screens";
import type { Samples } from "./sample";

export const start = {
  Bootstrap: { shows: false },
  BootstrapFailed: { params: ["Class XII & Medical"] },
  Error: { params: ["proxyerror"] },
} satisfies Samples<typeof startScreens>;
