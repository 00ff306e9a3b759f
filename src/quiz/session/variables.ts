/**
 * Types the quiz's shared variables; the empty export makes this file a module, so the declaration
 * below extends the existing interface.
 */
export {};

declare module "../../core/variables" {
  interface Variables {
    activeQuizLanguage: string;

    activeresourceid: string;
    resourcevvhmode: 0 | 1;
  }
}
