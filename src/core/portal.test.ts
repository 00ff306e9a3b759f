/*
 * Runs the portal calls against a test device whose replies can be forced, whose session can be
 * ended and whose calls are recorded. The first half covers single exchanges: address, body, shape
 * of the answer and the result made of it. The second half covers what follows a 403, judged by
 * the final status and by the order and number of requests. For that, `asked` picks the /api/ path
 * out of the first argument, be it an address or the JSON of a task.
 */
import { afterEach, expect, test, vi } from "vitest";
import { device } from "../../device/test";
import { OBJECT_SERVER_DOMAIN } from "../config/addresses";
import { ERROR_MESSAGE, INTERNET_ERROR } from "../config/messages";
import {
  BAD_ANSWER,
  makeAsyncTaskCall,
  makeHttpGetCall,
  makeHttpPostCall,
  portalAddress,
  renewSession,
  renewSessionBy,
  renewSessionOnceOnline,
  resultOf,
} from "./portal";
import { id, list, record } from "./shape";

// An undefined value drops its key while an empty text keeps it, and the commas of a list stay
// readable although the rest is encoded.
test.each([
  ["/api/x", {}, `${OBJECT_SERVER_DOMAIN}/api/x`],
  [
    "/api/x",
    { groups: ["1", "2"], uid: "", tid: undefined },
    `${OBJECT_SERVER_DOMAIN}/api/x?groups=1,2&uid=`,
  ],
  [
    "/api/x",
    { title: "XI & XII", auth: true },
    `${OBJECT_SERVER_DOMAIN}/api/x?title=XI%20%26%20XII&auth=true`,
  ],
  ["https://static.example.com/a.json", {}, "https://static.example.com/a.json"],
])("address of %s with %j", (path, query, address) => expect(portalAddress(path, query)).toBe(address));

test("a call gives the same with and without waiting", async () => {
  const waited = makeHttpGetCall("/api/gettime");
  expect(waited).toEqual({ status: 200, data: [{ time: expect.any(Number) }] });
  expect(await makeAsyncTaskCall("get", "/api/gettime")).toMatchObject({ status: 200, data: [{}] });

  // The two ways learn of the missing network differently. The waiting call checks the network
  // state first and sends nothing, so the count of calls must not move. The other hands its task
  // over and takes a 400 without data as no answer.
  device.setOnline(false);
  const sent = device.calls("makeHttpPostCall").length;
  expect(resultOf(makeHttpPostCall("/api/gettime"))).toBe(INTERNET_ERROR);
  expect(device.calls("makeHttpPostCall")).toHaveLength(sent);
  expect(resultOf(await makeAsyncTaskCall("post", "/api/gettime"))).toBe(INTERNET_ERROR);
});

// Only a 200 or 201 turns into `BAD_ANSWER` when the data has the wrong shape; the 403 keeps its
// status. An empty text is a reply without data, while `[null]` is a list whose entries were all
// wrong.
test.each([
  [200, '[{"nid":1},null]', { status: 200, data: [{ nid: "1" }] }],
  [200, "[]", { status: 200, data: [] }],
  [200, "", { status: 200 }],
  [200, "[null]", { status: BAD_ANSWER }],
  [201, '{"error":"busy"}', { status: BAD_ANSWER }],
  [200, "<html>Sign in to this network", { status: BAD_ANSWER }],
  [403, '"Access denied"', { status: 403 }],
])("%i with %s where a list is asked for", (status, data, reply) => {
  vi.spyOn(device.platform, "makeHttpGetCall").mockReturnValueOnce(JSON.stringify({ status, data }));
  expect(makeHttpGetCall("/api/x", {}, list(record({ nid: id })))).toEqual(reply);
});

// The second argument of the native call is the body. A text that were encoded like a record would
// reach the portal with extra quotes and escapes.
test("a record crosses as encoded JSON, a text as it is", () => {
  makeHttpPostCall("/api/x", {}, { title: 'a "b"' });
  makeHttpPostCall("/api/x", {}, '{"consent":"1"}');
  const bodies = device.calls("makeHttpPostCall").map(({ values }) => values[1]);
  expect(bodies).toEqual(["%7B%22title%22%3A%22a%20%5C%22b%5C%22%22%7D", '{"consent":"1"}']);
});

// Two of the three paths are the same, so an answer can't be matched by its path: each task has to
// carry a callback name of its own.
test("overlapping calls get their own answers", async () => {
  device.portal.force("/api/a", 401);
  device.portal.force("/api/b", 403);
  const replies = await Promise.all(
    ["/api/a", "/api/b", "/api/a"].map((path) => makeAsyncTaskCall("get", path)),
  );
  expect(replies.map(({ status }) => status)).toEqual([401, 403, 401]);
});

test("the result of a service", () => {
  // `offline` is named with the value undefined on purpose: a key that is present replaces the
  // usual text, so status 0 gives undefined and not `INTERNET_ERROR`.
  const results = { 201: "later", 403: 403, offline: undefined, other: "" };
  expect(resultOf({ status: 200, data: [1] }, results)).toEqual([1]);
  expect(resultOf({ status: 201, data: [1] }, results)).toBe("later");
  expect(resultOf({ status: 403 }, results)).toBe(403);
  expect(resultOf({ status: 500 }, results)).toBe("");
  expect(resultOf({ status: 0 }, results)).toBeUndefined();
  expect(resultOf({ status: 500 })).toBe(ERROR_MESSAGE);
  // A page of a public network in place of the portal's answer.
  expect(resultOf({ status: 200 })).toBe(ERROR_MESSAGE);
});

const PROMO = "/api/get/promo";
const CART = "/api/user/cart/contents";
const RENEWAL = "/api/login/redirect";
const query = { uid: "1001" };

/** The paths that were asked for, in order. */
const asked = () =>
  device
    .calls()
    .filter(({ name }) => /^make\w+Call$/.test(name))
    .map(({ values: [first] }) => /\/api\/[\w/]+/.exec(String(first))?.[0]);

/** All ways to ask. */
const ways = [
  ["get", PROMO, () => makeHttpGetCall(PROMO)],
  ["post", CART, () => makeHttpPostCall(CART)],
  ["later", PROMO, () => makeAsyncTaskCall("get", PROMO)],
] as const;

// The finder is a variable of the module and outlives a test. Left in place, it would let a later
// 403 set off a renewal that the test doesn't expect.
afterEach(() => renewSessionBy(() => undefined));

test.each(ways)("%s: a refused session is renewed, and the same asked once more", async (_, path, ask) => {
  renewSessionBy((refused) => (refused === path ? query : undefined));
  device.portal.endSession();
  expect(await ask()).toMatchObject({ status: 200 });
  expect(asked()).toEqual([path, RENEWAL, path]);

  // The renewal succeeds here but the path refuses again. The second answer is final, so this adds
  // path, renewal, path: 3 + 3 = 6 requests, and no loop.
  device.portal.force(path, 403);
  expect(await ask()).toMatchObject({ status: 403 });
  expect(asked()).toHaveLength(6);

  // With a failed renewal the request isn't repeated, so each round adds two requests: 6 + 3 × 2 =
  // 12. Only a 403 of the renewal itself lets the refusal through; other failures must not look
  // like a lost sign-in.
  for (const [renewal, status] of [
    [403, 403],
    [404, BAD_ANSWER],
    [500, BAD_ANSWER],
  ]) {
    device.portal.force(RENEWAL, renewal);
    expect([renewal, await ask()]).toMatchObject([renewal, { status }]);
  }
  expect(asked()).toHaveLength(12);
});

test("calls without waiting share one renewal, also one that is under way already", async () => {
  renewSessionBy(() => query);
  device.portal.endSession();
  const calls = [makeAsyncTaskCall("get", PROMO), makeAsyncTaskCall("get", PROMO)];
  // Starts before either refusal has been handled, so both calls find this renewal pending and
  // wait for it.
  const renewed = renewSession(query);
  expect((await Promise.all(calls)).map(({ status }) => status)).toEqual([200, 200]);
  expect([await renewed, asked().filter((path) => path === RENEWAL).length]).toEqual([200, 1]);
});

test("a renewal from before the last sign-in says nothing about the session of now", async () => {
  vi.useFakeTimers();
  // The sign-in has to be a waiting call, since only those raise the `opened` counter that a
  // renewal compares at its end.
  const signIn = () =>
    makeHttpPostCall("/api/login/user", {}, { username: "student@example.com", password: "student" }).status;
  device.portal.force(RENEWAL, 403);
  const refused = renewSession(query);
  expect(signIn()).toBe(200);
  await vi.runAllTimersAsync();
  expect(await refused).toBe(200);

  device.setOnline(false);
  // Here the renewal is lost for want of network, and the sign-in comes before it has succeeded.
  // The changed counter ends the retries with 200, although the portal would still refuse a
  // renewal.
  const lost = renewSessionOnceOnline(query);
  await vi.advanceTimersByTimeAsync(100);
  device.setOnline(true);
  expect(signIn()).toBe(200);
  await vi.runAllTimersAsync();
  expect(await lost).toBe(200);

  // No sign-in follows this time, so the forced 403 counts. It shows that the two results of 200
  // above came from the sign-ins.
  const current = renewSession(query);
  await vi.runAllTimersAsync();
  expect(await current).toBe(403);
  vi.useRealTimers();
});

test("a refusal by another server, or one that means something else, stands", () => {
  renewSessionBy((path) => (path === PROMO ? query : undefined));
  device.portal.force("/api/validate/otp", 403);
  device.portal.force(PROMO, 403);
  expect(makeHttpPostCall("/api/validate/otp").status).toBe(403);
  // The address contains the very path that may be renewed, but it doesn't begin with a slash, so
  // the finder isn't even asked.
  expect(makeHttpGetCall(`https://static.example.com${PROMO}`).status).toBe(403);
  expect(asked()).toHaveLength(2);
});
