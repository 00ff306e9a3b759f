export {};

declare module "../../core/variables" {
  interface Variables {
    /** The batch for which the open subject was listed. */
    activebatchid: string;
  }
}
