/*
 * Sample circumstances for the account screens, most of them without a signed-in account. The
 * satisfies clause makes the compiler demand an entry for each screen of the table.
 */
import type { accountScreens } from "../../src/generic/account/screens";
import type { Samples } from "./sample";

const signedOut = { account: false } as const;
/**
 * The title serves as streamtitle too, so the two can't differ in a sample.
 */
const stream = (title: string) => ({ title, streamtitle: title, image: "", groups: "" });

export const account = {
  Welcome: signedOut,
  Signin: { ...signedOut, settings: { ENABLE_FORGOT_PASSWORD: true } },
  ForgotPassword: signedOut,
  SamlError: { ...signedOut, params: ["The sign-on site <b>did not know you</b>."] },
  Register: signedOut,
  Class: signedOut,
  Streams: { ...signedOut, params: [[stream("Medical"), stream("Engineering")]] },
  BuyNow: { staysOnBack: true },
  Bootstrap: { shows: false },
  ChooseClass: {},
} satisfies Samples<typeof accountScreens>;
