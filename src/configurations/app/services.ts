import { accountServices } from "../../services/account/services";
import { bookmarksServices } from "../../services/bookmarks/services";
import { catalogueServices } from "../../services/catalogue/services";
import { contentServices } from "../../services/content/services";
import { forumServices } from "../../services/forum/services";
import { quizServices } from "../../services/quiz/services";
import { storeServices } from "../../services/store/services";

/** The app's data services by key. */
export const SERVICECONFIG = {
  ...accountServices,
  ...bookmarksServices,
  ...catalogueServices,
  ...contentServices,
  ...forumServices,
  ...quizServices,
  ...storeServices,
};
