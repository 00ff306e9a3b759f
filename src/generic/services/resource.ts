import { readRecord, saveRecord } from "../../core/objectstore";
import { makeHttpGetCall, type Query } from "../../core/portal";
import { dictionary, id, list, number, record, type Shape, type Shaped, text } from "../../core/shape";
import { Subject } from "../../services/catalogue/records";
import { MobileResourceService } from "../../services/content/resource";
import { OBJECT_USER_ID } from "../../session/session";
import type { ResourceParams } from "../../shell/links/resourceparams";
import { DOCUMENT_FORMAT, OBJECT_CATEGORY, OBJECT_VIDEO, RESOURCE_FORMAT } from "../config/constants";
import { settings } from "../config/settings";

type Place = Pick<ResourceParams, "resourceid" | "chapterid" | "courseid" | "catid">;

/** The learner's attempts so far, and their next test; "" when none is left. */
export type NextTest = Shaped<typeof NextTest>;
const NextTest = record({ attempts: (value) => number(value) ?? 0, quiznid: text });
const Addresses = record({ videourl: dictionary(id) });

const SCORM_RESULT = "scorm_result";

/** What a SCORM package has told of a learner, in the run-time's own form. */
export type Cmi = Record<string, unknown>;
/** What each learner's packages have stored, by user id, since several may share a device. */
const ScormData = record({ nid: id, learners: dictionary<Cmi>(record({})) });
type ScormData = Shaped<typeof ScormData>;

export class GenericResourceService extends MobileResourceService {
  /** The address of a content's file on the portal, or "error". */
  getResourceUrlFromResourceData(place: Place, type: string): string {
    const format = type === "pdf" ? DOCUMENT_FORMAT : RESOURCE_FORMAT;
    return ask(place, Addresses, { format })?.videourl[format] ?? "error";
  }

  getScormData(nid: string): Partial<ScormData> {
    return readRecord(SCORM_RESULT, nid, ScormData) ?? {};
  }

  setScormData(data: ScormData): void {
    saveRecord(SCORM_RESULT, data.nid, data);
  }

  getNextTestOfCollection(place: Place): NextTest | "error" {
    return ask(place, NextTest) ?? "error";
  }
}

function ask<T>(
  { resourceid, chapterid, courseid, catid }: Place,
  shape: Shape<T>,
  form?: Query,
): T | undefined {
  const query = {
    nid: resourceid,
    ...form,
    topicid: chapterid,
    courseid,
    cat_id: readRecord(OBJECT_CATEGORY, catid, Subject)?.tid,
    uid: OBJECT_USER_ID,
    auth: settings.AUTH_ENABLED,
  };
  const { status, data } = makeHttpGetCall(`/api/download${OBJECT_VIDEO}`, query, list(shape));
  return status === 200 ? data?.[0] : undefined;
}
