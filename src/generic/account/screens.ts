/*
 * Maps the screen names that `loadView` is given to the account views, each with its own dynamic
 * import, so that a view's module is fetched only when its `load` runs. `satisfies` checks the
 * entries against the table's type and still keeps the exact names as keys.
 */
import type { ScreenTable } from "../tables";

export const accountScreens = {
  Welcome: { load: async () => (await import("./welcome")).WelcomeView, withoutSignin: true },
  Signin: {
    // The view asks the controller for both services in its field initialisers, so as soon as it
    // is constructed.
    load: async () => (await import("./signin")).SigninView,
    services: ["Settings", "User"],
    withoutSignin: true,
  },
  ForgotPassword: {
    load: async () => (await import("./forgotpassword")).ForgotPasswordView,
    services: ["User"],
    withoutSignin: true,
  },
  /** Nothing leads here at present. */
  SamlError: { load: async () => (await import("./samlerror")).SamlErrorView, withoutSignin: true },
  Register: { load: async () => (await import("./register")).RegisterView, withoutSignin: true },
  Class: {
    load: async () => (await import("./class")).ClassView,
    services: ["Sync", "User"],
    withoutSignin: true,
  },
  Streams: {
    // Shares its module with `Class`, so the second of the two to load finds it fetched already.
    load: async () => (await import("./class")).StreamsView,
    services: ["Sync", "User"],
    withoutSignin: true,
  },
  BuyNow: { load: async () => (await import("./buynow")).BuyNowView },
  Bootstrap: {
    load: async () => (await import("./bootstrap")).GenericBootstrapView,
    services: ["Bootstrap", "Settings", "Sync"],
    withoutSignin: true,
  },
  ChooseClass: { load: async () => (await import("./chooseclass")).ChooseClassView },
} satisfies ScreenTable;
