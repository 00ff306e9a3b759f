/** How far the way into the app has come; it lives as long as the page. */
export const signinState = {
  NETWORK_BOOTSTRAP: false,
  DATABASE_DOWNLOADED: false,
  /** What the error page showed last: the screens opened from there lead back to it. */
  ERROR_TYPE: "",
  /** The names of the last sign-in, for the report on an account that has none. */
  OBJECT_USER_ENTERED_DATA: { username: "", email: "" },
  EMAIL_VERIFIED: true,
  USER_OTP: "",
};
