import { INTERNET_ERROR } from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { type Query, resultOf } from "../../core/portal";
import { list, type Shape } from "../../core/shape";
import { platform } from "../../native";
import { dual, get, known } from "../calls";
import { CalendarEvent, TestCollection } from "./collection";

export class CalenderService {
  /** The active group's tests between two moments, in Unix seconds. */
  readonly getAllCalenderEvents = dual((start: number, end: number) => {
    const groupid = CONTROLLER.getVariable("activegroupid");
    return ask("/api/getcalendarevents", { type: "quiz", groupid, start, end }, CalendarEvent);
  });

  /** A list whose first item is the collection. */
  readonly getTestCollection = dual((nid: string) =>
    ask("/api/gettest_collectionbyid", { nid }, TestCollection),
  );
}

function ask<T>(path: string, query: Query, entry: Shape<T>) {
  if (!platform.getNetworkState()) return known(INTERNET_ERROR);
  return get(path, { ...query, auth: settings.AUTH_ENABLED }, list(entry), (reply) =>
    resultOf(reply, { offline: "error", other: "error" }),
  );
}
