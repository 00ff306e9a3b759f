/**
 * Types the preferred_test_seen variable; the empty export makes the declaration extend the
 * module.
 */
export {};

declare module "../../core/variables" {
  interface Variables {
    preferred_test_seen: Flag;
  }
}
