import { OBJECT_GROUP } from "../../../config/constants";
import { CONTROLLER } from "../../../core/controller";
import { readRecord } from "../../../core/objectstore";
import { Group } from "../../../services/catalogue/records";
import { chosenGroup } from "../../../session/chosengroup";
import { OBJECT_USER_GROUPS } from "../../../session/session";
import { switchGroup } from "../../../shell/entry/groupswitch";
import { ChooserView } from "./chooserview";
import { checkMainCourseGroups, classTitle } from "./classentries";

/** The student picks the class to go on in: to its subjects, or to the forum or the tests that were asked for. */
export class ChooseDatabaseView extends ChooserView {
  override getTitle(): string {
    return "Choose Class";
  }

  protected override renderContent(): void {
    const groups = listedGroups().flatMap((nid) => readRecord(OBJECT_GROUP, nid, Group) ?? []);
    const entries = groups.map(({ nid, title }) => ({ nid, title: classTitle(title) }));
    this.renderChoices(checkMainCourseGroups(entries), this.currentChoice());
    CONTROLLER.origin = { from: "ChooseClass" };
  }

  override onBack(): void {
    CONTROLLER.setVariable("renderForum", undefined);
    CONTROLLER.setVariable("renderTestCollection", undefined);
    super.onBack();
  }

  protected currentChoice(): string | undefined {
    return CONTROLLER.getVariable("chosenClass");
  }

  /** All screens then work with the class, or with one of the two groups that it stands for. */
  protected override choose(nid: string): Promise<void> {
    const groups = nid.split(",");
    const inUse = chosenGroup();
    const group = groups.includes(inUse) ? inUse : (groups[0] ?? "");
    const open = () => {
      CONTROLLER.setVariable("chosenClass", nid);
      CONTROLLER.enter({ groupid: group });
      this.goOn();
    };
    return switchGroup(group, { open });
  }

  private goOn(): void {
    if (CONTROLLER.getVariable("renderForum") === "true") CONTROLLER.loadView("ForumTopics");
    else if (CONTROLLER.getVariable("renderTestCollection") === "true") CONTROLLER.loadView("TestCollection");
    else CONTROLLER.loadView("AllSubjects");
  }
}

/** The groups as the first visit found them: the session names fewer once the student has changed the group. */
function listedGroups(): string[] {
  const known = CONTROLLER.getVariable("APP_USER_GROUPS");
  if (known?.length) return known;
  CONTROLLER.setVariable("APP_USER_GROUPS", OBJECT_USER_GROUPS);
  return OBJECT_USER_GROUPS;
}
