import { accountScreens } from "../../generic/account/screens";
import { activityScreens } from "../../generic/activities/screens";
import { catalogueScreens } from "../../generic/catalogue/screens";
import { contentScreens } from "../../generic/content/screens";
import { hubScreens } from "../../generic/hub/screens";
import { learnerScreens } from "../../generic/learner/screens";
import { progressScreens } from "../../generic/progress/screens";
import { studyScreens } from "../../generic/study/screens";
import { blogScreens } from "../../legacy/blogs/screens";
import { forumScreens } from "../../legacy/forum/screens";
import { taskScreens } from "../../legacy/tasks/screens";
import { transferScreens } from "../../legacy/transfer/screens";
import { breakScreens } from "../../player/breaks/screens";
import { reportScreens } from "../../quiz/report/screens";
import { quizScreens } from "../../quiz/screens/screens";
import { seriesScreens } from "../../quiz/series/screens";
import { startScreens } from "../../shell/start/screens";

/** The generic screens by key. */
export const VIEWCONFIG = {
  ...startScreens,
  ...accountScreens,
  ...catalogueScreens,
  ...studyScreens,
  ...contentScreens,
  ...breakScreens,
  ...quizScreens,
  ...reportScreens,
  TestSummary: reportScreens.TestSummaryHub,
  ...learnerScreens,
  ...transferScreens,
  ...hubScreens,
  ...seriesScreens,
  ...progressScreens,
  ...forumScreens,
  ...blogScreens,
  ...activityScreens,
  ...taskScreens,
};
