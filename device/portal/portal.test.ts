import { expect, test } from "vitest";
import { device } from "../test";
import { Portal } from ".";
import type { Area } from "./routes";

const { platform } = device;

/**
 * The body goes out URI-encoded, so it starts with "%" and `decode` turns it back. The reply is
 * parsed twice, since `data` is itself JSON text inside the envelope; an empty one becomes
 * undefined, as `JSON.parse("")` would throw.
 */
function post(path: string, body: object) {
  const { status, data } = JSON.parse(
    platform.makeHttpPostCall(location.origin + path, encodeURIComponent(JSON.stringify(body))),
  );
  return { status, data: data ? JSON.parse(data) : undefined };
}

const statusOf = (path: string, body: object) => post(path, body).status;

test("accounts answer with every status that callers tell apart", () => {
  const login = (email: string, password = "student") =>
    statusOf("/api/login/user", { username: email, email, password });
  expect(
    ["student@example.com", "nobody@example.com", "blocked@example.com", "status-500@example.com"].map(
      (email) => login(email),
    ),
  ).toEqual([200, 404, 403, 500]);
  expect(login("student@example.com", "wrong")).toBe(401);

  // The verdict stands in the first element of the data, apart from the status of the reply
  // itself.
  const exists = (body: object) => post("/api/isuserexist", body).data[0];
  expect(exists({ username: "student@example.com" })).toEqual({ status: true, status_code: 409 });
  // The username is new here, so the 405 comes from the phone, while the 409 above comes from the
  // username.
  expect(exists({ username: "new@example.com", phone: "9000000001" })).toEqual({
    status: true,
    status_code: 405,
  });
  expect(exists({ username: "new@example.com", phone: "9111111111" }).status).toBe(false);

  const code = (body: object) => statusOf("/api/generate/otp", body);
  expect(code({ email: "student@example.com" })).toBe(200);
  expect(code({ email: "new@example.com", mobile_no: "9111111111", action: "create_user" })).toBe(200);
  expect(code({ email: "new@example.com" })).toBe(404);
  expect(code({ email: "blocked@example.com" })).toBe(401);
  // This email alone gets 200 above, so the number is what turns the reply into 406, or 411 when
  // it is too short.
  expect(code({ email: "student@example.com", mobile_no: "9000000002" })).toBe(406);
  expect(code({ email: "student@example.com", mobile_no: "12" })).toBe(411);
  expect(["123456", "654321", "000000"].map((otp) => statusOf("/api/validate/otp", { otp }))).toEqual([
    200, 401, 403,
  ]);
});

test("a new student can register, sign in and load the course", () => {
  const student = {
    username: "Nila",
    email: "nila@example.com",
    phone: "9111111111",
    password: "secret",
    groups: "Class XI Premium JEE(Main),Class XII & Class XII Pass Premium JEE(Main)",
  };
  expect(post("/api/createuser", student).status).toBe(201);
  // The same body again must fail, which shows that the first call stored the account.
  expect(statusOf("/api/createuser", student)).toBe(409);
  const { data } = post("/api/login/user", { email: student.email, password: "secret" });
  // The two course names, joined by a comma at registration, come back as two group ids.
  expect(data[0]).toMatchObject({ firstname: "Nila", groups: ["218151", "218152"] });
  expect(data[0].password).toBeUndefined();

  const user = JSON.stringify({ uid: data[0].uid, groups: "218152" });
  expect(JSON.parse(platform.bootstrapUser(user)).bootstrap_status).toBe("success");
  expect(platform.getBootstrapStatus()).toBe("completed");
  const subjects = JSON.parse(platform.getRelatedObjects("group", "218152", "subject")).subject;
  expect(subjects.map(({ title }: { title: string }) => title)).toEqual([
    "Physics",
    "Chemistry",
    "Mathematics",
    "Quick recap",
  ]);
});

test("a signed-in student finds chapters in the order of the class", () => {
  const { uid, groups } = device.signIn();
  const filter = JSON.stringify([
    { object_type: "group", object_id: groups[0], relation_object_type: "chapter" },
  ]);
  const chapters = JSON.parse(platform.getRelatedObjectsFilter("subject", "2726", "chapter", filter)).chapter;
  expect([chapters.length, chapters[0].title]).toEqual([8, "Electric Charges and Fields"]);
  // A chapter lists its topics by id, so the content takes one more lookup.
  const [topic] = chapters[0].topic;
  const [lecture] = JSON.parse(platform.getRelatedObjects("topic", topic, "content")).content;
  const reply = JSON.parse(
    platform.makeHttpGetCall(`/api/downloadcontent?nid=${lecture.nid}&format=480&uid=${uid}`),
  );
  expect(JSON.parse(reply.data)[0].videourl[480]).toContain(`/video/${lecture.nid}/`);
});

test("what an area keeps outlives a reload, but not a reset; no path is answered twice", () => {
  const first = ["sample"];
  const forum: Area = ({ keep }) => {
    const topics = keep(first);
    return { "/api/ask": () => [200, topics.push("question")] };
  };
  const load = (areas: Record<string, Area> = { forum }) =>
    new Portal({ now: Date.now, sendText() {} }, sessionStorage, areas);
  // `push` returns the new length: "sample" and one question make 2. A second portal on the same
  // storage goes on from there and gets 3.
  expect(load().answer("/api/ask").data).toBe("2");
  const reloaded = load();
  expect(reloaded.answer("/api/ask").data).toBe("3");
  reloaded.clear();
  // Both get 2 because each parsed its own copy of the data before either answered. `first` never
  // grows, as `keep` hands out a copy of it.
  expect([load(), reloaded].map((portal) => portal.answer("/api/ask").data)).toEqual(["2", "2"]);
  reloaded.clear();

  // Areas open in the order of their keys, so `store` is the one that finds the path taken.
  expect(() => load({ forum, store: forum })).toThrow("store answers /api/ask");
});
