/*
 * Maps the names of the account screens to their view classes and to what each needs to open. The
 * names are the ones that views pass to leaveFor, such as "VerifyOtp" or "SigninLanding", so
 * renaming a key means changing those calls too. Each view's module is imported inside its load
 * function, which puts off fetching its code until the screen is wanted. Services are listed by
 * the names that views give to CONTROLLER.getService.
 */
import type { ScreenTable } from "../../core/tables";

/**
 * The satisfies at the end checks the entries against ScreenTable while keeping the exact keys in
 * the type, so other code can still rely on the precise screen names.
 */
export const accountScreens = {
  Signin: {
    // The import must stay inside the function. A static import at the top would load the view
    // together with this table.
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
  Welcome: {
    load: async () => (await import("./signin/welcome")).WelcomeView,
    withoutSignin: true,
  },
  DorvikStudent: {
    // The view asks for "User" as soon as it is constructed and for "Settings" when it is
    // submitted offline.
    load: async () => (await import("./signin/dorvikstudent")).DorvikStudentView,
    services: ["Settings", "Sync", "User"],
    withoutSignin: true,
  },
  ForgotPassword: {
    // Opened from the sign-in form, before anybody is signed in, hence the mark.
    load: async () => (await import("./signin/forgotpassword")).ForgotPasswordView,
    services: ["User"],
    withoutSignin: true,
  },

  SendOtp: {
    load: async () => (await import("./code/sendotp")).SendOtpView,
    services: ["User"],
    withoutSignin: true,
  },
  VerifyOtp: {
    load: async () => (await import("./code/verifyotp")).VerifyOtpView,
    services: ["User"],
    withoutSignin: true,
  },
  GenerateOtp: {
    // Unlike SendOtp and VerifyOtp, this screen and the next lack the withoutSignin mark.
    load: async () => (await import("./code/generateotp")).GenerateOtpView,
    services: ["User"],
  },
  VerifyOrUpdateMobile: {
    load: async () => (await import("./code/verifyorupdatemobile")).VerifyOrUpdateMobileView,
    services: ["User"],
  },

  Register: {
    load: async () => (await import("./registration/register")).RegisterView,
    services: ["Settings", "User"],
    withoutSignin: true,
  },
  SigninCompleteProfile: {
    // Reached before an account exists; its view asks only for "User", to check the address and
    // number.
    load: async () => (await import("./registration/completeprofile")).SigninCompleteProfileView,
    services: ["User"],
    withoutSignin: true,
  },
  Class: {
    load: async () => (await import("./classes/class")).ClassView,
    withoutSignin: true,
  },
  Streams: {
    load: async () => (await import("./classes/streams")).StreamsView,
    withoutSignin: true,
  },
  DorvikSurvey: {
    // Still marked withoutSignin, because the account is created only once the survey is
    // submitted.
    load: async () => (await import("./registration/survey")).DorvikSurveyView,
    services: ["Settings", "Sync", "User"],
    withoutSignin: true,
  },

  /** Nothing leads here at present. */
  retagClass: {
    load: async () => (await import("./classes/retag")).retagClassView,
    services: ["User"],
  },
  retagStreams: {
    // Comes from the same module as retagClass, so the two views share one import.
    load: async () => (await import("./classes/retag")).retagStreamsView,
    services: ["User"],
  },
  ChooseClass: {
    load: async () => (await import("./chooser/chooseclass")).ChooseClassView,
  },
  /** Nothing leads here at present. */
  ChooseDatabase: {
    load: async () => (await import("./chooser/choosedatabase")).ChooseDatabaseView,
  },
  /** Nothing leads here at present. */
  ChooseGroup: {
    load: async () => (await import("./chooser/choosegroup")).ChooseGroupView,
    services: ["Group", "Settings", "User"],
  },

  UserProfile: {
    // From here on the entries have no withoutSignin mark.
    load: async () => (await import("./profile/userprofile")).UserProfileView,
    services: ["Settings"],
  },
  FeedBack: {
    load: async () => (await import("./profile/feedback")).FeedBackView,
  },
  ContactUs: {
    load: async () => (await import("./profile/contactus")).ContactUsView,
  },
} satisfies ScreenTable;
