export {};

declare module "../../core/variables" {
  interface Variables {
    /** The key of the account screen to return to. */
    preview: "Signin" | "DorvikStudent" | "Register" | "SigninCompleteProfile";
    /** The code is for a new account, not for a sign-in. */
    register_otp_verification: Flag;
    /** The student has been on the roll-number form, to which the class choice leads back. */
    dorvikstudentlogin: Flag;
    verify_mob_for_login_user: Flag;
    /** A classroom student who is still to be asked to verify the number. */
    classroomgroup: Flag;
    verifyorupdate: "verify" | "update";
  }
}
