export {};

declare module "../../core/variables" {
  interface Variables {
    /** The address behind a scanned code, which plays in the place of the next lecture. */
    QRcontent: string;
  }
}
