import type { Flag } from "../../core/variables";

export const homeState = {
  CLASSROOM_USER: "false" as Flag,
};
