import { CONTROLLER } from "../../../core/controller";
import { platform } from "../../../native";
import { storedProducts } from "../../../services/account/products";
import { OBJECT_USER_DATA, OBJECT_USER_ID, updateSessionUser } from "../../../session/session";
import { requireInternet } from "../../../shell/frame/online";
import { captureRollNumber, rollNumberThankYou } from "../../../widgets/rollnumber/rollnumber";
import { checkQuizStatus } from "../refusal";
import { testsState } from "../state";
import type { Gate } from "./gate";
import { isSkuInRollNoCaptureList } from "./rules";

const CONTENT = "this test";

type Skus = { save_roll_no_for_sku: string[] } | string | number | undefined;

/** The tests of some products are for those whose application number the institute has checked. */
export const rollNumberCapture: Gate = async ({ groups, life }) => {
  const known = testsState.checkRollNoStatus;
  const key = `${OBJECT_USER_ID}/${groups}`;
  if (known[key] !== false) {
    const skus = await new Promise<Skus>((answer) =>
      CONTROLLER.getService("Quiz").getSkusForRollNoCapture(answer),
    );
    if (life.aborted) return false;
    // A device that has never heard of the products goes by the student's status alone.
    if (skus !== undefined) {
      if (!checkQuizStatus(skus)) return false;
      known[key] = isSkuInRollNoCaptureList(storedProducts(), skus.save_roll_no_for_sku, groups);
    }
    if (known[key] && platform.getNetworkState()) await refreshStatus();
  }
  return known[key] === false || (!life.aborted && checkRollNoCaptureStatus());
};

/** Asks the portal for the status; without an answer the stored one holds. */
async function refreshStatus(): Promise<void> {
  if (!OBJECT_USER_DATA) return;
  await CONTROLLER.getService("User").getUserInfo(
    OBJECT_USER_DATA.username,
    OBJECT_USER_DATA.email,
    (info) => {
      const user = Array.isArray(info) ? info.at(0) : undefined;
      if (user) updateSessionUser({ rollno_status: user.rollno_status });
    },
  );
}

function checkRollNoCaptureStatus(): boolean {
  const status = OBJECT_USER_DATA?.rollno_status;
  if (status === "" || status === "2") {
    // The form could not be sent, and only the portal knows whether this test needs it.
    if (requireInternet()) captureRollNumber(CONTENT, true);
  } else if (status === "0") rollNumberThankYou(CONTENT);
  else return true;
  return false;
}
