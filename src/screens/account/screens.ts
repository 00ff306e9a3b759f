import type { ScreenTable } from "../../core/tables";
import { coming } from "../coming";

export const accountScreens = {
  Signin: {
    load: async () => (await import("./signin/signin")).SigninView,
    services: ["Settings", "User"],
    withoutSignin: true,
  },
  SigninLanding: {
    load: async () => (await import("./signin/signinlanding")).SigninLandingView,
    services: ["Settings", "User"],
    withoutSignin: true,
  },
  SigninRedirect: {
    load: async () => (await import("./signin/signinredirect")).SigninRedirectView,
    services: ["Settings", "User"],
    withoutSignin: true,
  },
  DorvikStudent: { load: coming("Login as a student"), withoutSignin: true },
  SendOtp: { load: coming("OTP login"), withoutSignin: true },
  ForgotPassword: { load: coming("Forgot password?"), withoutSignin: true },
  Register: { load: coming("Register"), withoutSignin: true },
  SigninCompleteProfile: { load: coming("Profile"), withoutSignin: true },
  Class: { load: coming("Choose your class"), withoutSignin: true },
  ChooseClass: { load: coming<[params?: unknown]>("Choose your class"), withoutSignin: true },
  UserProfile: { load: coming("My Profile") },
  ContactUs: { load: coming("Contact Us") },
} satisfies ScreenTable;
