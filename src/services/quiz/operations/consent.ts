import { ERROR_MESSAGE } from "../../../config/messages";
import { settings } from "../../../config/settings";
import { portalAddress } from "../../../core/portal";
import { list, record, text } from "../../../core/shape";
import { platform, type ReplyEnvelope, replyName } from "../../../native";
import { OBJECT_USER_ID } from "../../../session/session";
import { dataOrRefusal, dual, get, post } from "../../calls";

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

/** The products whose tests need a roll number. */
export const getSkusForRollNoCapture = dual(() =>
  get(settings.VERSION_INFO_URL, {}, record({ save_roll_no_for_sku: list(text) }), dataOrRefusal),
);
