export {};

declare module "../../core/variables" {
  interface Variables {
    /** "true" once the app has come back to the front. */
    onAppResume: Flag;
  }
}
