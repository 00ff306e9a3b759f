export {};

declare module "../../core/variables" {
  interface Variables {
    /** The forum was opened from a home screen, and offers the chapters of all subjects. */
    globalforum: Flag;
  }
}
