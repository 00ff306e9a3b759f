export const accountState = {
  /** Whom the last code was sent for, and to which number. */
  USER_EMAIL_ID: "",
  USER_MOBILE_NO: "",
  /** What the forms begin with at the next visit; never the password. */
  REGISTER_USER_INFO: { username: "", mobNum: "", email: "" },
};
