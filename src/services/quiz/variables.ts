export {};

declare module "../../core/variables" {
  interface Variables {
    /** Whatever quiz is asked of the portal, the day's quiz comes. */
    quizoftheday: Flag;
  }
}
