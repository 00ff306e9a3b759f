import type { accountScreens } from "../../src/generic/account/screens";
import type { Samples } from "./sample";

export const account = {
  Signin: { account: false },
  ChooseClass: {},
} satisfies Samples<typeof accountScreens>;
