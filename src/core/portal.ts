import { OBJECT_SERVER_DOMAIN } from "../config/addresses";
import { ERROR_MESSAGE, INTERNET_ERROR } from "../config/messages";
import {
  type AsyncTask,
  type Json,
  parse,
  platform,
  type ReplyEnvelope,
  replyName,
  stringify,
} from "../native";
import { fromJson, type Shape, type Shaped, text } from "./shape";
import { pause, RETRY_PAUSE } from "./time/pause";

/** A key without a value is left out; a list is joined by commas. */
export type Query = Record<string, string | number | boolean | readonly (string | number)[] | undefined>;

/** `data` is missing when the portal sent none. It has a type where the call was given its shape. */
export interface Reply<T> {
  /** The HTTP code, `NO_ANSWER` or `BAD_ANSWER`. */
  status: number;
  data?: T;
}

/** The device is offline, or the portal didn't answer. */
export const NO_ANSWER = 0;

/** Takes the place of a good status when the data has the wrong shape, so that nobody takes it for a success. */
export const BAD_ANSWER = 502;

/** An address of the portal for a path, any other address as it is. */
export function portalAddress(path: string, query: Query = {}): string {
  const pairs = Object.entries(query)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => `${key}=${encodeURIComponent(String(value)).replaceAll("%2C", ",")}`);
  const base = path.startsWith("/") ? OBJECT_SERVER_DOMAIN : "";
  return base + path + (pairs.length ? `?${pairs.join("&")}` : "");
}

/** The page waits for the answer. */
export function makeHttpGetCall<S extends Shape<unknown>>(
  path: string,
  query?: Query,
  shape?: S,
): Reply<Shaped<S>> {
  return ask(path, () => platform.makeHttpGetCall(portalAddress(path, query)), shape);
}

/** The page waits for the answer. A body that is a text goes as it is, any other as URI-encoded JSON. */
export function makeHttpPostCall<S extends Shape<unknown>>(
  path: string,
  query?: Query,
  body: unknown = "",
  shape?: S,
): Reply<Shaped<S>> {
  return ask(path, () => platform.makeHttpPostCall(portalAddress(path, query), bodyText(body)), shape);
}

/** Does the same without waiting: the page goes on meanwhile. */
export async function makeAsyncTaskCall<S extends Shape<unknown>>(
  method: AsyncTask["method"],
  path: string,
  query?: Query,
  body: unknown = "",
  shape?: S,
): Promise<Reply<Shaped<S>>> {
  const send = async () => read(await sendTask(method, portalAddress(path, query), bodyText(body)), shape);
  const reply = await send();
  const renewal = renewalAfter(path, reply);
  if (!renewal) return reply;
  const status = await renewSession(renewal);
  return status === 200 ? send() : withoutSession(reply, status);
}

// The student's session on the portal runs out by itself, and an app that has started without network has none yet. So
// a refusal first opens it anew, and only one that stays tells that the student has to sign in.

const RENEWAL = "/api/login/redirect";
const SIGN_INS = [RENEWAL, "/api/login/user"];

/** Counts the sessions that were opened while the page waited. A renewal from before the last one can't refuse it. */
let opened = 0;

/** The query that opens the student's session anew; nothing where a refusal of that path means something else. */
type FindRenewal = (refusedPath: string) => Query | undefined;

let findRenewal: FindRenewal = () => undefined;
let underWay: Promise<number> | undefined;

/** Whoever knows the student says here how their session is renewed. */
export function renewSessionBy(find: FindRenewal): void {
  findRenewal = find;
}

/** Opens the session anew and gives the status. Who asks while that is under way waits for the same answer. */
export function renewSession(query: Query): Promise<number> {
  const before = opened;
  underWay ??= makeAsyncTaskCall("get", RENEWAL, query).then(({ status }) => {
    underWay = undefined;
    return before === opened ? status : 200;
  });
  return underWay;
}

/** For what the native part sends by itself: it can't open the session anew. */
export async function prepareSession(): Promise<void> {
  const renewal = findRenewal("");
  if (renewal) await renewSession(renewal);
}

/** The same, again and again until the portal answers, or the student has signed in anew. */
export async function renewSessionOnceOnline(query: Query): Promise<number> {
  const before = opened;
  let status = await renewSession(query);
  while (status === NO_ANSWER) {
    await pause(RETRY_PAUSE);
    status = before === opened ? await renewSession(query) : 200;
  }
  return status;
}

function renewalAfter(path: string, { status }: Reply<unknown>): Query | undefined {
  return status === 403 && path.startsWith("/") && path !== RENEWAL ? findRenewal(path) : undefined;
}

/** Only a refused renewal leaves the refusal as it is; for any other failure nobody is to be signed out. */
function withoutSession<T>(refusal: Reply<T>, status: number): Reply<T> {
  return status === 403 ? refusal : { status: status === NO_ANSWER ? NO_ANSWER : BAD_ANSWER };
}

/** What a service gives back for a status, and in place of the two usual texts. */
interface Results {
  [status: number]: unknown;
  offline?: unknown;
  other?: unknown;
}

type ResultOf<T, R> =
  | R[keyof R]
  | (200 extends keyof R ? never : T)
  | ("offline" extends keyof R ? never : typeof INTERNET_ERROR)
  | ("other" extends keyof R ? never : typeof ERROR_MESSAGE);

/**
 * The result of a service: what `results` says for the status, else the data of a good reply, else
 * `INTERNET_ERROR` without an answer and `ERROR_MESSAGE` for anything else.
 *
 *     resultOf(reply, { 201: "true", 403: USER_BLOCKED, other: "" })
 */
export function resultOf<T, const R extends Results = Record<never, never>>(
  reply: Reply<T>,
  results?: R,
): ResultOf<T, R>;
export function resultOf({ status, data }: Reply<unknown>, results: Results = {}): unknown {
  const { offline, other } = { offline: INTERNET_ERROR, other: ERROR_MESSAGE, ...results };
  if (status in results) return results[status];
  if (status === 200 && data !== undefined) return data;
  return status === NO_ANSWER ? offline : other;
}

/** Without network the page would stand still for nothing. Another address may be that of a device nearby. */
function isOutOfReach(path: string): boolean {
  return path.startsWith("/") && !platform.getNetworkState();
}

function ask<S extends Shape<unknown>>(
  path: string,
  send: () => Json<ReplyEnvelope>,
  shape?: S,
): Reply<Shaped<S>> {
  if (isOutOfReach(path)) return { status: NO_ANSWER };
  const reply = read(parse(send()), shape);
  if (SIGN_INS.includes(path) && (reply.status === 200 || reply.status === 201)) opened++;
  const renewal = renewalAfter(path, reply);
  if (!renewal) return reply;
  const { status } = makeHttpGetCall(RENEWAL, renewal);
  return status === 200 ? read(parse(send()), shape) : withoutSession(reply, status);
}

/** Returns nothing when the device is offline. */
async function sendTask(
  method: AsyncTask["method"],
  url: string,
  data: string,
): Promise<ReplyEnvelope | undefined> {
  const envelope = await new Promise<ReplyEnvelope>((answer) => {
    const callback = replyName(answer);
    const task: AsyncTask = { message: "", data, url, method, showdialog: "false", callback, classname: "" };
    platform.makeAsyncTaskCall(stringify(task));
  });
  return Number(envelope.status) === 400 && !envelope.data ? undefined : envelope;
}

function read<S extends Shape<unknown>>(envelope: ReplyEnvelope | undefined, shape?: S): Reply<Shaped<S>> {
  if (!envelope) return { status: NO_ANSWER };
  const status = Number(envelope.status);
  if (!shape) return { status, data: parse<Shaped<S>>(envelope.data) };
  if (["", '""', "null"].includes(text(envelope.data).trim())) return { status };
  const data = fromJson(envelope.data, shape as Shape<Shaped<S>>);
  return data === undefined && (status === 200 || status === 201) ? { status: BAD_ANSWER } : { status, data };
}

function bodyText(body: unknown): string {
  return typeof body === "string" ? body : encodeURIComponent(JSON.stringify(body));
}
