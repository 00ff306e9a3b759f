import type { INTERNET_ERROR } from "../../config/messages";
import { settings } from "../../config/settings";
import { resultOf } from "../../core/portal";
import { list, record, type Shaped, text } from "../../core/shape";
import { OBJECT_USER_ID } from "../../session/session";
import { askEitherWay } from "../eitherway";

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

type Failure = "error" | typeof INTERNET_ERROR;

export class CoachmarkService {
  setCoachmark({ uid, screen_type, time, status }: Report, callback?: (result: "success" | Failure) => void) {
    const body = { uid, screen_type, time: String(time), status: String(status) };
    return askEitherWay(
      { path: "/api/set/coachmark", query: { auth: settings.AUTH_ENABLED }, body },
      (reply) => resultOf(reply, { 200: "success", other: "error" }),
      callback,
    );
  }

  getAllCoachmarks(callback?: (result: Coachmarks | Failure) => void) {
    const query = { uid: OBJECT_USER_ID, auth: settings.AUTH_ENABLED };
    return askEitherWay(
      { path: "/api/get/coachmark", query, shape: Coachmarks },
      (reply) => resultOf(reply, { other: "error" }),
      callback,
    );
  }
}
