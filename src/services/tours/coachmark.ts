import { INTERNET_ERROR } from "../../config/messages";
import { settings } from "../../config/settings";
import { resultOf } from "../../core/portal";
import { list, record, type Shaped, text } from "../../core/shape";
import { platform } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";
import { dual, get, known, post } from "../calls";

/** The tours that a student has been through, on any device. */
export type Coachmarks = Shaped<typeof Coachmarks>;
export const Coachmarks = list(record({ screen_type: text }));

interface Report {
  uid: string;
  screen_type: string;
  /** Milliseconds. */
  time: number;
  /** 0 skipped, 1 done. */
  status: 0 | 1;
}

export class CoachmarkService {
  readonly setCoachmark = dual(({ uid, screen_type, time, status }: Report) => {
    if (!platform.getNetworkState()) return known(INTERNET_ERROR);
    const body = { uid, screen_type, time: String(time), status: String(status) };
    return post("/api/set/coachmark", { auth: settings.AUTH_ENABLED }, body, undefined, (reply) =>
      resultOf(reply, { 200: "success", other: "error" }),
    );
  });

  /** Nothing calls this at present. */
  readonly getAllCoachmarks = dual(() => {
    if (!platform.getNetworkState()) return known(INTERNET_ERROR);
    const query = { uid: OBJECT_USER_ID, auth: settings.AUTH_ENABLED };
    return get("/api/get/coachmark", query, Coachmarks, (reply) => resultOf(reply, { other: "error" }));
  });
}
