import type { accountScreens } from "../../src/screens/account/screens";
import type { StandInDevice } from "..";
import type { Samples } from "./sample";

const signedOut = {
  account: false,
  prepare: ({ platform }: StandInDevice) => platform.setPreference("helpsliderviewed", "true"),
} as const;

export const account = {
  SigninLanding: signedOut,
  Signin: signedOut,
  SigninRedirect: { ...signedOut, params: [{ error_msg: "The sign-on site did not know you." }] },
  DorvikStudent: signedOut,
  SendOtp: signedOut,
  ForgotPassword: signedOut,
  Register: signedOut,
  SigninCompleteProfile: signedOut,
  Class: signedOut,
  ChooseClass: {},
  UserProfile: {},
  ContactUs: {},
} satisfies Samples<typeof accountScreens>;
