export {};

declare module "../../core/variables" {
  interface Variables {
    // From where the student comes back to the chapter.
    ebookViewed: Flag;
    support_docs_list: Flag;
    tab_view: "" | "quiz";
  }
}
