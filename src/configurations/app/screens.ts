import type { ResourceParams, VideoShareParams } from "../../config/variables";
import type { Entry } from "../../core/registry";
import type { View } from "../../core/view";
import { coming } from "../../screens/coming";
import type { ServiceKey } from "./services";

interface Screen extends Entry<View> {
  services?: readonly ServiceKey[];
}

/** The screens by key, and the services that each asks for. */
export const VIEWCONFIG = {
  // Signing in.
  Signin: {
    load: async () => (await import("../../screens/account/signin")).SigninView,
    services: ["Settings", "User"],
  },
  SigninLanding: {
    load: async () => (await import("../../screens/account/signinlanding")).SigninLandingView,
    services: ["Settings", "User"],
  },
  SigninRedirect: {
    load: async () => (await import("../../screens/account/signinredirect")).SigninRedirectView,
    services: ["Settings", "User"],
  },
  DorvikStudent: { load: coming("Login as a student") },
  SendOtp: { load: coming("OTP login") },
  ForgotPassword: { load: coming("Forgot password?") },
  Register: { load: coming("Register") },
  SigninCompleteProfile: { load: coming("Profile") },
  Class: { load: coming("Choose your class") },
  ChooseClass: { load: coming<[params?: unknown]>("Choose your class") },
  Bootstrap: {
    load: async () => (await import("../../shell/start/bootstrap")).BootstrapView,
    services: ["Bootstrap", "Settings", "Sync"],
  },
  BootstrapFailed: {
    load: async () => (await import("../../shell/start/bootstrapfailed")).BootstrapFailedView,
  },
  Error: { load: async () => (await import("../../shell/start/error")).ErrorView },

  // Landing and study.
  AllSubjects: {
    load: async () => (await import("../../screens/home/allsubjects")).AllSubjectsView,
    services: ["Category", "Group", "Settings", "User"],
  },
  Dashboard: { load: coming("My Dashboard") },
  UserProfile: { load: coming("My Profile") },
  Offers: { load: coming("Offers") },
  ContactUs: { load: coming("Contact Us") },
  Notifications: { load: coming("Notifications") },
  Search: { load: coming<[text: string]>("Search") },
  Category: {
    load: async () => (await import("../../screens/study/category")).CategoryView,
    services: ["Category", "Course", "Settings", "Toc"],
  },
  Course: {
    load: async () => (await import("../../screens/study/course")).CourseView,
    services: ["Category", "Chapter", "Course", "Resource", "User"],
  },
  EbookList: { load: async () => (await import("../../screens/study/coming")).ComingEbookListView },
  SupportDocsList: {
    load: async () => (await import("../../screens/study/coming")).ComingSupportDocsListView,
  },
  Resource: {
    load: async () => (await import("../../screens/resource/resource")).ResourceView,
    services: ["Chapter", "ContentUtils", "Course", "Resource"],
  },
  UnsubscribedResource: { load: coming<[params: ResourceParams]>("Lecture") },
  VideoShare: { load: coming<[params: VideoShareParams]>("Shared lecture") },
  BookItem: { load: coming<[book: object]>("Book") },
  Bookmarks: { load: coming("Bookmarks") },
  NotesList: { load: coming("Notes") },
  InfoList: { load: coming("About Us") },
  ServerConnection: { load: coming("Sync") },

  // Tests.
  Practicequiz: { load: coming<[params: { button?: Element; nid: string }]>("Quiz") },
  Certificatequiz: { load: coming<[params: { button?: Element; nid: string }]>("Test") },
  TestCollection: { load: coming<[id?: string]>("Tests") },
  Planner: { load: coming("Planner") },

  // Store and forum.
  BuyNow: { load: coming<[params?: unknown]>("Store") },
  BuyNowEnrollment: { load: coming("Enrollment") },
  AskAnExpert: { load: coming("Ask an expert") },
  ForumTopics: { load: coming<[question?: string]>("Ask an expert") },
} satisfies Record<string, Screen>;

export type ScreenKey = keyof typeof VIEWCONFIG;
export type Screens = {
  [K in ScreenKey]: InstanceType<Awaited<ReturnType<(typeof VIEWCONFIG)[K]["load"]>>>;
};
export type ScreenParams<K extends ScreenKey> = Parameters<Screens[K]["render"]>;
