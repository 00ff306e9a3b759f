import type { ScreenTable } from "../../core/tables";
import { coming } from "../coming";

export const accountScreens = {
  Signin: {
    load: async () => (await import("./signin")).SigninView,
    services: ["Settings", "User"],
  },
  SigninLanding: {
    load: async () => (await import("./signinlanding")).SigninLandingView,
    services: ["Settings", "User"],
  },
  SigninRedirect: {
    load: async () => (await import("./signinredirect")).SigninRedirectView,
    services: ["Settings", "User"],
  },
  DorvikStudent: { load: coming("Login as a student") },
  SendOtp: { load: coming("OTP login") },
  ForgotPassword: { load: coming("Forgot password?") },
  Register: { load: coming("Register") },
  SigninCompleteProfile: { load: coming("Profile") },
  Class: { load: coming("Choose your class") },
  ChooseClass: { load: coming<[params?: unknown]>("Choose your class") },
  UserProfile: { load: coming("My Profile") },
  ContactUs: { load: coming("Contact Us") },
} satisfies ScreenTable;
