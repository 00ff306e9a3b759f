import { PICTURE_LOST } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { refuse } from "../../core/dialogs";
import { makeHttpGetCall } from "../../core/portal";
import { platform, publish } from "../../native";
import { resetAllCachedConstants } from "../../services/catalogue/cache";
import { openWebAddress } from "../../widgets/weblinks";
import { onSocialLoginFailed, onSocialLoginSuccess } from "../entry/entry";
import { lookForPurchases } from "../entry/purchases";
import { handleBackClick } from "../frame/back/back";
import { backFromSolution, TURNING } from "../frame/back/solution";
import { handleShare, onLaunchAppByURL } from "../links/links";
import { handleAndroidNotificationClick } from "../links/tray";

/** What the native part, and pages in our frames, may call on every page. Screens add their own. */
export function publishPageFunctions(): void {
  publish({
    handleBackClick,
    handleShare,
    handleAndroidNotificationClick,
    onLaunchAppByURL,
    onSocialLoginSuccess,
    onSocialLoginFailed,
    onAppResume,
    onGetLocation: (location) => CONTROLLER.setVariable("devicelocation", location),
    showQRContent: (text) => openWebAddress(text) || refuse("This code holds no web address."),
    // The camera may have cost an earlier page its memory. Screens that want a picture take these three over.
    resultcallback: (path) => path && askForPictureAgain(),
    getserverImagePath: askForPictureAgain,
    onClickQRCPostImage: askForPictureAgain,
    // The viewer may be a solution, which has to close before the screen beneath is left.
    "CONTROLLER.onBack": handleBackClick,
    backFromSolution: leaveSolution,
    askPortal: (path) => makeHttpGetCall(path),
  });
}

const askForPictureAgain = () => refuse(PICTURE_LOST);

/** A book that explains an answer also closes at its first page that the student hasn't bought. */
function leaveSolution(showBuyNow = false): string {
  backFromSolution();
  if (showBuyNow) setTimeout(offerSubscription, TURNING);
  return "";
}

async function offerSubscription(): Promise<void> {
  const { showUserSubscriptionError } = await import("../access/subscription");
  showUserSubscriptionError();
}

function onAppResume(): void {
  CONTROLLER.setVariable("onAppResume", "true");
  // The native side's jobs have gone on bringing content, perhaps for days.
  resetAllCachedConstants();
  lookForPurchases();
  // The system has put its bars over the lecture.
  if (document.getElementById("lecture")) platform.setStatusAndNavigationBar(false);
}
