export {};

declare module "../../core/variables" {
  interface Variables {
    /** A group, or the two groups of a premium course joined by a comma. */
    chosenClass: string;
    /** The groups that the class chooser lists; none before it first opens for a student. */
    APP_USER_GROUPS: string[];
    /** The class chooser goes on to the forum, or to the test collections. */
    renderForum: Flag;
    renderTestCollection: Flag;
  }
}
