import { describe, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, showScreen } from "../../../../device/app";
import { shows } from "../../../../device/sight";
import { device } from "../../../../device/test";
import { ERROR_MESSAGE, INTERNET_ERROR } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { drawTemplate } from "../../../core/markup/templates";
import { Breakdown, Comparison, LevelTable, TopicRows } from "../../../services/quiz/analysis";
import { handleBackClick } from "../../../shell/frame/back/back";
import { comparisonRows, levelRows, renderSubjectChart, topicRows } from "./rules";
import { actionOf, activequizzes, missedquizzes, quiz_list_show, type Tab } from "./spare.templates";

const tap = (name: string | RegExp) => page.getByRole("button", { name }).first().click();
const count = (selector: string) => expect.poll(() => document.querySelectorAll(selector).length);

describe("the rows", () => {
  test("of a subject's pie come from all entries of its name", () => {
    const slice = (label: string, value: number) => ({ label, value });
    const subject = [
      { name: "Physics", chart_data: [slice("Correct", 1), slice("Incorrect", 2)] },
      { name: "physics", chart_data: JSON.stringify([slice("Correct", 5), slice("unattempted", 9)]) },
      { name: "Botany", chart_data: [slice("Unattempted", 7)] },
    ];
    const pie = renderSubjectChart(Breakdown({ subject }) as Breakdown, "Physics");
    expect(pie.map(({ value }) => value)).toEqual([5, 2, 0]);
  });

  test("of the comparison are the average's figures", () => {
    const reply = {
      user: { accuracy: 72.5, attempted_questions: 0 },
      average: { accuracy: null, attempted_questions: 9 },
    };
    expect(comparisonRows(Comparison(reply) as Comparison)).toEqual([
      ["Accuracy", "72.5%", "-", "-"],
      ["Attempted questions", "0", "9", "-"],
    ]);
  });

  test("name a subject once, and the total last", () => {
    const topics =
      TopicRows(["Physics", "physics", "botany", "Physics"].map((subject) => ({ subject }))) ?? [];
    expect(topicRows(topics).map(([heading]) => heading)).toEqual(["Physics", "-", "Botany", "-"]);
    const levels = LevelTable({ easy: { level: "easy" }, total: {}, hard: { level: "hard" } }) ?? {};
    expect(levelRows(levels).map(([heading]) => heading)).toEqual(["easy", "hard", "Total"]);
  });
});

test.each<[Tab, object, string?]>([
  ["active", { subscription: "1" }, "start"],
  ["active", { price: "Free" }, "start"],
  ["active", {}, "buy"],
  ["upcoming", { subscription: "1" }],
  ["attempted", {}, "report"],
  ["missed", { subscription: "1" }],
  ["missed", { subscription: "1", attempt_expired_quiz: true }, "start"],
  ["missed", { price: "Free" }, "buy"],
  ["missed", { price: "Free", attempt_expired_quiz: true }, "start"],
  ["missed", { attempt_expired_quiz: true }, "buy"],
])("a test that is %s with %j offers %s", (tab, fields, action) => {
  expect(actionOf(tab, { nid: "1", type: "certificate", title: "", duration: "", ...fields })).toBe(action);
});

test("the plain lists hand on the test that is tapped, and say when there is none", async () => {
  await showScreen("Course");
  const area = document.getElementById("content_wrapper") as Element;
  const quiz = { nid: "1", type: "practice", title: "Lenses", duration: "1 hr", questions_count: 5 };
  const run = vi.fn();
  drawTemplate(activequizzes({ quiz: [quiz], subscription: "1", run }), area);
  await tap("Start Test");
  drawTemplate(quiz_list_show({ practice: [quiz], certificate: [], open: run, download() {} }), area);
  await tap(/Lenses 5 Questions/);
  expect(run.mock.calls).toMatchObject([["start", quiz], [quiz]]);
  expect(area.textContent).not.toContain("Timed Exam");
  drawTemplate(missedquizzes({ quiz: [], run }), area);
  await shows("No Missed Tests");
});

describe("the menu of the analyses", () => {
  test("opens a chart whose figures can be read, and a pie for each subject that is opened", async () => {
    await showScreen("TestSummaryHub");
    await tap("Accuracy");
    await isOpen("Accuracy");
    await count("canvas[width]").toBe(1);
    await expect.element(page.getByRole("row", { name: /^Incorrect \d/ })).toBeInTheDocument();
    await page.getByText("Chemistry").click();
    await count("canvas[width]").toBe(2);
    await page.getByText("Chemistry").first().click();
    await count("canvas").toBe(1);
    handleBackClick();
    await isOpen("TestSummaryHub");
  });

  test("back leads from a review to the score card, to the menu, and to the planner that it came from", async () => {
    await showScreen("TestSummaryHub");
    CONTROLLER.origin = { from: "Planner", title: "Mock Exam" };
    await tap("Score card");
    await shows("My Rank");
    await tap(/\d Correct/);
    await shows("Correct Questions");
    handleBackClick();
    await shows("My Rank");
    handleBackClick();
    await shows("Level Wise Report");
    handleBackClick();
    await isOpen("Planner");
  });

  test("the question list shows one answer, and all questions again after it", async () => {
    await showScreen("TestSummaryHub");
    await tap("Question list");
    await shows("Average time taken");
    const all = document.querySelectorAll(".listed_question").length;
    await page.getByRole("button", { name: "Answer" }).nth(2).click();
    await shows("Solutions");
    expect(document.querySelector(".question_number")?.textContent).toBe(`3 /${all}`);
    handleBackClick();
    await count(".listed_question").toBe(all);
    handleBackClick();
    await isOpen("TestSummaryHub");
  });

  test.each([
    ["without network", () => device.setOnline(false), INTERNET_ERROR],
    [
      "when the portal fails",
      () => device.portal.force("/api/test_collection/result/levelwisereport", 500),
      ERROR_MESSAGE,
    ],
  ])("stays %s", async (_, arrange, message) => {
    await showScreen("TestSummaryHub");
    arrange();
    await tap("Level Wise Report");
    await shows(message);
    expect([CONTROLLER.activeViewName, device.isBusy]).toEqual(["TestSummaryHub", false]);
  });
});
