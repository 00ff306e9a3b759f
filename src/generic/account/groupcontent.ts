import { corvane_dialog_show } from "../../core/dialogs";
import { changeContent } from "../../shell/entry/groupcontent";
import { bootstrapUser, downloadProducts, failureText, getUserGroups, openSession } from "./install";

export * from "../../shell/entry/groupcontent";

/** What was bought may belong to any class, also to a new one, and all classes share one database. */
export function renewContent(): Promise<boolean> {
  return changeContent(async (user) => {
    try {
      const groups = getUserGroups();
      const products = downloadProducts();
      await bootstrapUser(user, groups);
      openSession(user, groups, products);
      return true;
    } catch (error) {
      corvane_dialog_show(failureText(error));
      return false;
    }
  });
}
