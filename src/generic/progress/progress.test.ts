import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, startApp } from "../../../device/generic/app";
import { BOOK, CHAPTER, GROUP, LECTURE, SUBJECT, TEST, TOPIC } from "../../../device/screens/places";
import { shows } from "../../../device/sight";
import { device } from "../../../device/test";
import { platform } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";
import { handleBackClick } from "../../shell/frame/back/back";
import { CONTROLLER } from "../controller";
import { change, tap } from "../screens.fixture";

const words = (selector: string) =>
  document.querySelector(selector)?.textContent?.replace(/\s+/g, " ").trim();
const row = (nid: string) => words(`[id="${nid}"]`);
const counted = () => words("figcaption")?.match(/\d+/g)?.map(Number) ?? [];

/** A document among the contents. */
const PDF = "531211";

function watch(resourceid: string) {
  const place = { chapterid: TOPIC, courseid: CHAPTER, categoryid: SUBJECT, groupid: GROUP };
  const viewing = {
    uid: OBJECT_USER_ID,
    resourceid,
    ...place,
    session: resourceid,
    endtime: "0",
    duration: 1,
    totalduration: 60,
  };
  platform.addOrUpdateVideoViewHistory(JSON.stringify(viewing));
}

function attempt(result_id: string, score: string) {
  const record = {
    nid: TEST,
    uid: OBJECT_USER_ID,
    result_id,
    score,
    time_start: "1709640000",
    is_evaluated: "1",
  };
  device.store.saveObject("quiz_result", result_id, "content", JSON.stringify(record));
}

test("the dashboards count the lectures that were seen, not the books, and each test's first attempt, also offline", async () => {
  await startApp();
  watch(LECTURE);
  watch(BOOK);
  attempt("1", "55.5");
  attempt("2", "80");
  device.setOnline(false);
  await open("Dashboard");
  await shows("Scored in 1 Quizzes");
  expect([counted()[0], row(SUBJECT)]).toEqual([1, expect.stringContaining("Score 56%")]);
  await page.getByText("Physics").click();
  await isOpen("DashBoardChapter");
  expect([counted()[0], row(CHAPTER)]).toEqual([1, expect.stringMatching(/seen [1-9]\d*% Score 56%/)]);
  await page.getByText("Electric Charges and Fields").click();
  await page.getByText("Total attempts 2").click();
  await shows("Attempt 2 on 05/Mar/2024 with score 80%");
  handleBackClick();
  await isOpen("DashBoardChapter");
  handleBackClick();
  await isOpen("Dashboard");
});

test("a review tells by the portal's count that no attempt is left", async () => {
  await startApp({ prepare: () => change("quiz", TEST, { takes: "2" }) });
  attempt("1", "55.5");
  await open("DashBoardQuiz", CHAPTER);
  const count = { attempts: { total_attempts: 2, quiz_attempt_data: [] } };
  vi.spyOn(CONTROLLER.getService("Quiz"), "getQuizAttempts").mockReturnValueOnce(count);
  await page.getByText("Total attempts 1").click();
  await tap("Review");
  await shows("You have already taken this quiz 2 time(s)");
  handleBackClick();
  await shows("Total attempts 1");
});

test.each([
  ["only completed contents", { GET_COMPLETED_VIDEOS: true }, 0, 1],
  ["no PDF documents", { IGNORE_PARAMS_IN_SHOWING_PROGRESS: true }, 1, 2 / 3],
])("a build may count %s", async (_, settings, seen, share) => {
  await startApp({ settings });
  watch(LECTURE);
  watch(PDF);
  await open("DashBoardChapter", SUBJECT);
  const path = '[{"object_type":"chapter"},{"object_type":"topic"},{"object_type":"content"}]';
  const all = platform.getRelationObjectCount(GROUP, "subject", SUBJECT, path);
  expect(counted()[0]).toBe(seen);
  expect(counted()[1] / all).toBeCloseTo(share, 1);
});

test("subjects stand by the number of their rank", async () => {
  await startApp({ prepare: () => change("subject", SUBJECT, { rank: "10" }) });
  await open("Dashboard");
  const rows = Array.from(document.querySelectorAll(".dashboard .row"), ({ id }) => id);
  expect(rows.indexOf(SUBJECT)).toBeGreaterThan(rows.indexOf("2727"));
});

test.each([
  [{ score: null, max_score: null }, "0", 100],
  [{ score: "12.7", max_score: "0" }, "12", 0],
  [{ score: 340, max_score: 0 }, "340", 100],
])("the score card of %j", async (user, score, max) => {
  await startApp();
  await open("ScoreCard", [user]);
  await shows(`Points out of ${max}`);
  expect(document.querySelector(".gauge")?.ariaLabel).toBe(`My Score: ${score}`);
});

test.each([
  ['{"error":"none"}', "No data to display."],
  [
    '{"error":"","type":"line_2d","data":{"labels":["May"],"datasets":[{"label":"Days","data":[20]}]}}',
    "Days",
  ],
])("the attendance report %s shows %s", async (reply, text) => {
  await startApp();
  const asked = vi.spyOn(window, "fetch").mockResolvedValueOnce(new Response(reply));
  await open("Attendance");
  await shows(text);
  expect(String(asked.mock.calls[0][1]?.body)).toBe("nid=0&reportnid=330009");
  asked.mockRestore();
});

test("an attendance report that could not be loaded can be asked for again", async () => {
  await startApp();
  const asked = vi.spyOn(window, "fetch").mockResolvedValueOnce(new Response("<html>"));
  await open("Attendance");
  await shows("Something went wrong");
  await tap("Try again");
  await shows("Present");
  asked.mockRestore();
});
