import { CONTROLLER } from "../../../core/controller";
import { chosenGroup } from "../../../session/chosengroup";
import { ChooseDatabaseView } from "./choosedatabase";

/** The chooser that the app opens: it knows the group in use, and classroom students. */
export class ChooseClassView extends ChooseDatabaseView {
  override onBack(): void {
    // Without this the subjects would send them on to the tests.
    if (CONTROLLER.getVariable("showtestcollectionforclassroomgroup")) {
      CONTROLLER.setVariable("showtestcollectionforclassroomgroup", false);
    }
    super.onBack();
  }

  protected override currentChoice(): string {
    return super.currentChoice() || chosenGroup();
  }
}
