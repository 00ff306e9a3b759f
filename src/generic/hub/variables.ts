export {};

declare module "../../core/variables" {
  interface Variables {
    /** The learner has only one test collection, and has come to it past their list. Nothing reads this at present. */
    skip_testcollection: Flag;
  }
}
