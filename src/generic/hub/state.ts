export const hubState = {
  /** The learner has put off the verification of the mobile number until the page loads again. */
  isVerificationPutOff: false,
};
