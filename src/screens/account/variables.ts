export {};

declare module "../../core/variables" {
  interface Variables {
    /** The key of the account screen to return to. */
    preview: string;
  }
}
