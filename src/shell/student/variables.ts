/**
 * Types the variable that goByProducts sets for test series, undefined otherwise.
 */
export {};

declare module "../../core/variables" {
  interface Variables {
    activeProductType: "test-series";
  }
}
