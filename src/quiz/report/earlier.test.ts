import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { open, startApp } from "../../../device/app";
import { CHAPTER, TEST } from "../../../device/screens/places";
import { sampleEvent } from "../../../device/screens/tests";
import { device } from "../../../device/test";
import { readRecord, saveRecord } from "../../core/objectstore";
import { Attempt } from "../../services/quiz/attempt";
import { tap } from "../series/tests.fixture";

const QUESTIONS = [
  { nid: "1", type: "short_answer", correct_answer: "focus", max_score: "4" },
  { nid: "2", type: "short_answer", correct_answer_evaluation: "3", max_score: "4" },
  { nid: "3", type: "long_answer", max_score: "4" },
];

/** The first answer was right; a person gives these marks for the others. */
function attempt(score: number, ...marks: number[]) {
  const answers = [4, ...marks].map((points_awarded, place) => ({
    question_result: {
      nid: place + 1,
      user_answer: "focus",
      is_correct: Number(points_awarded === 4),
      points_awarded,
    },
  }));
  return { result_id: "5001", nid: TEST, uid: "1001", time_start: 1, is_evaluated: 1, score, ...answers };
}

function knows(data: Record<string, unknown>): void {
  const answer = device.portal.answer.bind(device.portal);
  const portal = vi.spyOn(device.portal, "answer").mockImplementation((url, body) => {
    const known = data[new URL(url, location.href).pathname];
    return known ? { status: 200, data: JSON.stringify(known) } : answer(url, body);
  });
  onTestFinished(() => portal.mockRestore());
}

const ROADS = {
  "a test without attempts left": () => open("Certificatequiz", { nid: TEST }),
  "an exercise without attempts left": () => open("Practicequiz", { nid: TEST }),
  async "the scores of a chapter"() {
    await open("DashBoardQuiz", CHAPTER);
    await page.getByText("Total attempts 1").click();
    await tap("Review");
  },
  async "the planner"() {
    await open("PlannerDialog", { ...sampleEvent("9180006"), nid: TEST, className: "event-attempted" });
    await tap("View Report");
  },
};

test.each(Object.entries(ROADS))(
  "%s shows what a person has marked since, and stores none of it",
  async (road, go) => {
    await startApp();
    const own = attempt(33, 0, 0);
    const type = road.includes("exercise") || road.includes("planner") ? "practice" : "certificate";
    const quiz = { nid: TEST, title: "Optics", type, takes: "1", quiz_always: "1", display_feedback: "1" };
    saveRecord("quiz", TEST, quiz);
    saveRecord("quiz_result", "5001", own);
    device.platform.addRelation("quiz", TEST, "quiz_result", "5001");
    knows({
      "/api/getquizfromid": [quiz],
      "/api/getquestionsforquiz": QUESTIONS,
      "/api/getquizresultfromid": attempt(92, 4, 3),
    });
    await go();
    await expect.poll(() => document.body.textContent).toMatch(/11\s*\/12/);
    expect(document.body.textContent).not.toMatch("not final");
    expect(readRecord("quiz_result", "5001", Attempt)).toEqual(Attempt(own));
  },
);
