import { breakScreens } from "../../player/breaks/screens";
import { reportScreens } from "../../quiz/report/screens";
import { quizScreens } from "../../quiz/screens/screens";
import { seriesScreens } from "../../quiz/series/screens";
import { accountScreens } from "../../screens/account/screens";
import { bookmarksScreens } from "../../screens/bookmarks/screens";
import { forumScreens } from "../../screens/forum/screens";
import { homeScreens } from "../../screens/home/screens";
import { materialScreens } from "../../screens/material/screens";
import { reserveScreens } from "../../screens/reserve/screens";
import { resourceScreens } from "../../screens/resource/screens";
import { shareScreens } from "../../screens/share/screens";
import { storeScreens } from "../../screens/store/screens";
import { studyScreens } from "../../screens/study/screens";
import { testsScreens } from "../../screens/tests/screens";
import { startScreens } from "../../shell/start/screens";

/** The app's screens by key. */
export const VIEWCONFIG = {
  ...startScreens,
  ...accountScreens,
  ...homeScreens,
  ...studyScreens,
  ...materialScreens,
  ...resourceScreens,
  ...shareScreens,
  ...bookmarksScreens,
  ...breakScreens,
  ...quizScreens,
  ...reportScreens,
  ...seriesScreens,
  ...testsScreens,
  ...storeScreens,
  ...forumScreens,
  ...reserveScreens,
};
