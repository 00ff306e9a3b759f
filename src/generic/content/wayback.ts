import { CONTROLLER } from "../controller";

/** From a content to where the learner has chosen it. */
export function goBack(): void {
  const text = CONTROLLER.getVariable("activesearchtext");
  if (text) {
    CONTROLLER.setVariable("activesearchtext", "");
    CONTROLLER.loadView("Search", text);
  } else if (
    CONTROLLER.getVariable("previousView") === "AllSubjects" &&
    CONTROLLER.getVariable("myactivity") === "true"
  ) {
    CONTROLLER.setVariable("myactivity", "");
    CONTROLLER.loadView("MyActivities");
  } else backToCatalogue();
}

/** To the deepest level of the catalogue that is open. */
export function backToCatalogue(): void {
  const catid = CONTROLLER.getVariable("activecatid");
  const courseid = CONTROLLER.getVariable("activecourseid");
  if (catid && courseid) CONTROLLER.loadView("Course", courseid);
  else if (catid) CONTROLLER.loadView("Category", catid);
  else if (CONTROLLER.getVariable("previousView") === "SubscribedCategories")
    CONTROLLER.loadView("SubscribedCategories");
  else CONTROLLER.loadView("AllSubjects");
}
