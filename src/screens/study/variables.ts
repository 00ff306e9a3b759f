export {};

declare module "../../core/variables" {
  interface Variables {
    // From where the student comes back to the chapter.
    ebookViewed: Flag;
    tab_view: "" | "quiz";
  }
}
