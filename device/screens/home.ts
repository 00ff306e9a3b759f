import type { homeScreens } from "../../src/screens/home/screens";
import type { Samples } from "./sample";

export const home = {
  AllSubjects: {},
  Dashboard: {},
  Notifications: {},
  Search: { params: ["field"] },
  ServerConnection: {},
} satisfies Samples<typeof homeScreens>;
