import { INTERNET_ERROR } from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { parse, platform } from "../../native";
import { OBJECT_USER_DATA, OBJECT_USER_ID } from "../../session/session";

/** The last answer of the service for sales leads. */
let LEAD_LOG = "";

/** A lead that hangs must not hold up the student. */
const TIMEOUT = 10_000;

/** What the sales team learns of somebody who may buy. The lead service fixes the names. */
interface SalesLead {
  UID: number;
  FirstName: string;
  LastName: string;
  Mobile: number;
  Email: string;
  SKUID: number;
  SubScriptionID: string;
  CourseType: string;
  AccessToken: string;
  sku: string;
  otp: string;
  mobile_verified: string;
  source: string;
  State: string;
  City: string;
  Pincode: string;
  GPS: string;
}

interface LeadLog {
  /** What was sent, less the token. */
  input: Omit<SalesLead, "AccessToken">;
  output: unknown;
}

/** Sends a lead to the institute's lead service. Its answer, or what went wrong, is then in `LEAD_LOG`. */
async function SaveLead(lead: string): Promise<typeof INTERNET_ERROR | undefined> {
  if (!platform.getNetworkState()) return INTERNET_ERROR;
  const request = new AbortController();
  const timer = setTimeout(() => request.abort(), TIMEOUT);
  try {
    // As plain text the request needs no leave from the other site.
    const headers = { "Content-Type": "text/plain" };
    const response = await fetch(settings.SAVE_LEADS_API, {
      method: "POST",
      headers,
      body: lead,
      signal: request.signal,
    });
    LEAD_LOG = response.ok ? await response.text() : failure(response.status, response.statusText);
  } catch (error) {
    LEAD_LOG = failure(0, String(error));
  } finally {
    clearTimeout(timer);
  }
}

/**
 * Tells the sales team of the signed-in student: that somebody wants to be called back about the product on
 * display or, with the code that was sent, that there is a new student.
 */
export async function callSaveLead(
  fullName: string,
  mobile: string,
  otp?: string,
  isVerified = OBJECT_USER_DATA?.mobile_verified === "1",
  pid = CONTROLLER.getVariable("active_pid"),
): Promise<LeadLog> {
  const { email = "", lastname } = OBJECT_USER_DATA ?? {};
  const [FirstName = "", ...others] = fullName.trim().split(/\s+/);
  const input: SalesLead = {
    UID: Number(OBJECT_USER_ID),
    FirstName,
    LastName: [...others, lastname].filter(Boolean).join(" ") || ".",
    Mobile: Number(mobile),
    Email: email,
    SKUID: Number(pid ?? 0),
    SubScriptionID: CONTROLLER.getVariable("active_subc_type") ?? "",
    CourseType: CONTROLLER.getVariable("active_course_type")?.toLowerCase() ?? "",
    AccessToken: settings.SAVE_LEADS_ACCESS_TOKEN,
    sku: CONTROLLER.getVariable("active_prod_sku") ?? "",
    otp: otp ?? settings.PLACEHOLDER_OTP,
    mobile_verified: String(Boolean(isVerified)),
    source: `Dorvik Mavrin Android ${otp === undefined ? "Request callback" : "Registration"}`,
    State: platform.getState(),
    City: platform.getCity(),
    Pincode: platform.getPostalCode(),
    GPS: CONTROLLER.getVariable("devicelocation") ?? "",
  };
  await SaveLead(JSON.stringify(input));
  const { AccessToken: _, ...logged } = input;
  return { input: logged, output: parse(LEAD_LOG) };
}

function failure(status: number, error: string): string {
  return JSON.stringify({ status, error });
}
