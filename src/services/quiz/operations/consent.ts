import { ERROR_MESSAGE } from "../../../config/messages";
import { settings } from "../../../config/settings";
import { portalAddress } from "../../../core/portal";
import { fromJson, list, record, text } from "../../../core/shape";
import { platform, type ReplyEnvelope, replyName, stringify } from "../../../native";
import { OBJECT_USER_ID } from "../../../session/session";
import { dataOrRefusal, dual, get, known, post } from "../../calls";

// What some tests want before they start: the student's consent, or the roll number.

export const getConsentInteractiveSnippet = dual(() =>
  get(
    "/api/get/statichtml",
    { title: settings.CONSENT_SNIPPET_TITLE },
    record({ static_html: text }),
    dataOrRefusal,
  ),
);

/** Whether the student has agreed; false also when they were never asked. */
export const getUserQuizConsent = dual((quiz_nid: string) =>
  get("/api/get/userquizconsent", { uid: OBJECT_USER_ID, quiz_nid }, undefined, ({ status, data }) =>
    dataOrRefusal({ status, data: Array.isArray(data) ? data.length > 0 : Boolean(data) && data !== "0" }),
  ),
);

interface Consent {
  uid: string;
  quizid: string;
  consent: "1" | "0";
}

/** The callback hears only of a success. Without network nothing is sent. */
export function setUserQuizConsent(consent: Consent, callback?: (reply: { status: number }) => void) {
  if (!platform.getNetworkState()) return undefined;
  const [path, body] = ["/api/set/userquizconsent", JSON.stringify(consent)];
  if (!callback) {
    return post(path, {}, body, undefined, (reply) => (reply.status === 200 ? reply : ERROR_MESSAGE)).now();
  }
  const answer = (reply: ReplyEnvelope) => Number(reply.status) === 200 && callback(reply);
  return platform.makeAjaxPostAsyncCall(portalAddress(path), body, replyName(answer));
}

const SkuFile = record({ save_roll_no_for_sku: list(text) });
const KEPT_SKUS = "save_roll_no_for_sku";

/** The products whose tests need a roll number. Without network those last heard of; nothing before the first time. */
export const getSkusForRollNoCapture = dual(() => {
  if (!platform.getNetworkState()) return known(fromJson(platform.getPreference(KEPT_SKUS), SkuFile));
  return get(settings.VERSION_INFO_URL, {}, SkuFile, (reply) => {
    // The file server knows no sessions: with either status it only says that there is no such file.
    const isMissing = reply.status === 403 || reply.status === 404;
    const skus = isMissing ? { save_roll_no_for_sku: [] } : dataOrRefusal(reply);
    if (typeof skus === "object") {
      platform.setPreference(KEPT_SKUS, stringify({ save_roll_no_for_sku: skus.save_roll_no_for_sku }));
    }
    return skus;
  });
});
