/*
 * Samples for the account screens, most of the sign-in ones opened with nobody signed in. The
 * entries only describe the circumstances; they take effect when the app is launched for a screen.
 */
import { APP_USER_CLASSES } from "../../src/config/classes";
import type { accountScreens } from "../../src/screens/account/screens";
import { accountState } from "../../src/screens/account/state";
import type { StandInDevice } from "..";
import type { Samples } from "./sample";

const signedOut = {
  account: false,
  prepare: ({ platform }: StandInDevice) => platform.setPreference("helpsliderviewed", "true"),
} as const;

/**
 * Read once at load from the second class of the list, and shared by both screens that choose a
 * stream.
 */
const streams = APP_USER_CLASSES.classes[1].streams;

export const account = {
  SigninLanding: signedOut,
  Signin: signedOut,
  SigninRedirect: { ...signedOut, params: [{ error_msg: "The sign-on site did not know you." }] },
  Welcome: signedOut,
  DorvikStudent: signedOut,
  ForgotPassword: signedOut,
  SendOtp: signedOut,
  VerifyOtp: {
    account: false,
    // Puts in place the address and number that the screen would otherwise get from an earlier
    // step. It is assigned into the existing state object, so whoever holds that object sees the
    // values.
    prepare: () =>
      Object.assign(accountState, { USER_EMAIL_ID: "student@example.com", USER_MOBILE_NO: "9000000001" }),
  },
  GenerateOtp: {},
  VerifyOrUpdateMobile: { variables: { verifyorupdate: "verify" } },
  Register: signedOut,
  SigninCompleteProfile: signedOut,
  Class: signedOut,
  Streams: { ...signedOut, params: [streams] },
  DorvikSurvey: { ...signedOut, warnsFirst: true, leaveBy: "Ok" },
  retagClass: {},
  retagStreams: { params: [streams] },
  ChooseClass: {},
  ChooseDatabase: {},
  ChooseGroup: {},
  UserProfile: { account: "20260001@students.example.com" },
  FeedBack: {},
  ContactUs: {},
} satisfies Samples<typeof accountScreens>;
