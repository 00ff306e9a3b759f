/*
 * Lists the groups that the learner can switch to and opens the subjects of the one tapped.
 */
import { html } from "lit-html";
import { OBJECT_USER_GROUPS } from "../../session/session";
import { classList } from "../../widgets/lists/classlist";
import { platformView } from "../base/platformview";
import { CONTROLLER } from "../controller";
import { checkMultipleParentGroups, getUserGroupsToBeShown, labelOf } from "../groups/groups";

/** The choice among the learner's main groups, or among all where the build names none. */
export class ChooseClassView extends platformView {
  override getTitle(): string {
    return "Choose Class";
  }

  protected override renderContent(): void {
    const main = checkMultipleParentGroups();
    // With no main groups the full list of the learner's groups is used, so the screen doesn't
    // come up empty for that reason.
    const groups = getUserGroupsToBeShown(main.length ? main : OBJECT_USER_GROUPS);
    const list = classList(
      groups.map((group) => ({ ...group, title: labelOf(group), image: "" })),
      ({ nid }) => {
        // The group is entered before the subjects load, since that screen shows the active group.
        // Going back skips this and keeps the group as it was.
        CONTROLLER.enter({ groupid: nid });
        CONTROLLER.loadView("AllSubjects");
      },
    );
    this.renderTemplate(html`<main class="page narrow">${list}</main>`, "content_wrapper");
  }

  override onBack(): void {
    CONTROLLER.loadView("AllSubjects");
  }
}
