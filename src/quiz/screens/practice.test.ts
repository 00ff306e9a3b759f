/*
 * Plays practice quizzes through the real screens in a browser, from opening to report. Each test
 * first has `provide` store a quiz and its questions, then opens it by the shared id and acts
 * through buttons and labels as a student would. Results are checked both on the page and in what
 * was stored, logged or sent to the device. Resuming, used-up attempts, languages, being offline
 * and breaks are covered.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, showScreen } from "../../../device/app";
import { choice } from "../../../device/content/drafts";
import { sampleCollection } from "../../../device/screens/tests";
import { device } from "../../../device/test";
import { CONTROLLER } from "../../core/controller";
import { closeLayer } from "../../core/dialogs";
import { quizDataState } from "../../services/quiz/state";
import { handleBackClick } from "../../shell/frame/back/back";
import {
  answer,
  attempts,
  choices,
  choose,
  loggedMessages,
  NID,
  openBreak,
  provide,
  sees,
  stored,
  tap,
} from "./play.fixture";

const PRACTICE = { type: "practice" };
const openQuiz = () => open("Practicequiz", { nid: NID });

// Gives every quiz a screen to return to; several tests check that back leads to it.
beforeEach(async () => {
  await showScreen("Course");
});

test("a quiz that is left and opened again at once goes on, and is submitted once", async () => {
  provide({ ...PRACTICE, takes: 1, quiz_instruction: "Attempt @user_attempt of @max_attempt" });
  await openQuiz();
  await sees("Attempt 1 of 1");
  await tap("Continue", "Next");
  await sees("Please fill the option before submitting");
  await tap("Ok");
  await answer("right", "wrong");
  // Two of three questions are answered by now, so the quiz has to go on at the third.
  handleBackClick();
  await isOpen("Course");

  await openQuiz();
  await sees("Riddle 3");
  await answer("right");
  await tap("Next");
  await sees("Test submitted successfully!");
  // Two right answers and a wrong one make 4 - 1 + 4 = 7 of 12 possible marks, stored as a
  // percentage of about 58.3.
  expect(attempts()).toMatchObject([{ is_evaluated: 1, score: (7 * 100) / 12 }]);
  expect(device.calls("uploadQuiz")).toHaveLength(1);
  // The entries from before and after the break stand in one log, so resuming continued the
  // attempt.
  expect(loggedMessages().slice(-6)).toEqual([
    "Question 2 Answered",
    "Quiz Resumed",
    "Question 3 Started",
    "Clicked next button",
    "Question 3 Answered",
    "Quiz Submit",
  ]);

  await tap("Ok");
  // The single take is used up, so opening the quiz again has to show the report and must not
  // start a second attempt.
  await openQuiz();
  await expect.poll(() => document.querySelectorAll(".question_report")).toHaveLength(3);
  expect(attempts()).toHaveLength(1);
});

test("a used-up quiz stays so while its upload is on the way", async () => {
  provide({ ...PRACTICE, takes: 1 }, [choice("<p>Riddle</p>", "*right", "wrong")]);
  // This upload never calls back, which keeps it under way for the rest of the test.
  vi.spyOn(device.platform, "uploadQuiz").mockImplementation(() => {});
  await openQuiz();
  await answer("right");
  await sees("Test submitted successfully!");
  await tap("Ok");
  await openQuiz();
  await expect.poll(() => document.querySelectorAll(".question_report")).toHaveLength(1);
});

test("questions are asked in the chosen language, which changes at a question without a loss", async () => {
  const language = ["843", "844"];
  const locale = { 844: { nid: "71", ...choice("<p>मात्रक?</p>", "कूलॉम", "वोल्ट") } };
  const question = { ...choice("<p>Unit?</p>", "*coulomb", "volt"), language, locale };
  // The same question is asked twice, so that one can be answered before leaving and the other
  // after coming back.
  provide({ ...PRACTICE, quiz_instruction: "Read", language }, [question, question]);
  await openQuiz();
  await page.getByLabelText("Choose the default language").selectOptions("844");
  await tap("Continue");
  await sees("मात्रक?");
  choose("कूलॉम");
  await page.getByLabelText("Language").selectOptions("843");
  // The first option was chosen in the other language, and its counterpart must be checked after
  // the switch.
  await expect.element(page.getByLabelText("coulomb")).toBeChecked();
  // Saved, it would be skipped when the quiz is taken up again.
  expect(attempts()).toEqual([]);

  await page.getByLabelText("Language").selectOptions("844");
  await tap("Next");
  handleBackClick();
  await isOpen("Course");
  await openQuiz();
  await answer("कूलॉम");
  // Its solution isn't translated, and better read in the other language than not at all.
  await expect
    .poll(() => document.querySelector(".question_report")?.textContent)
    .toMatch(/Q 1\s*मात्रक\?.*कूलॉम.*Solution :\s*The lecture/s);
});

test.each([
  ["can't be had", 1, "Something went wrong"],
  ["isn't evaluated yet", -2, "Evaluation in progress"],
])("a used-up quiz whose result %s says so, and shows no report", async (_, is_evaluated, text) => {
  provide({ ...PRACTICE, takes: 1 });
  const quiz_attempt_data = [{ result_id: "42", is_evaluated, time_end: 9, source: "web" }];
  // One attempt made elsewhere uses up the single take, although the device holds no attempt of
  // its own.
  quizDataState.GET_QUIZ_ATTEMPTS[NID] = { attempts: { total_attempts: 1, quiz_attempt_data } };
  device.portal.force("/api/getquizresults", 500);
  await openQuiz();
  await sees(text);
  expect(document.querySelector(".question_report")).toBeNull();
});

test("an exercise of a series leads back to the list, whose summaries are of tests", async () => {
  provide({ ...PRACTICE, feedback_time: 2 }, choices(1));
  CONTROLLER.origin = { from: "TestSeries", collection: sampleCollection("92") };
  await openQuiz();
  await answer("right");
  await tap("Ok", "Back");
  await isOpen("TestSeries");
});

test("an answer left by Previous is in the submitted attempt, also offline", async () => {
  provide(PRACTICE);
  await openQuiz();
  // The quiz is opened first, because its questions come from the portal.
  device.setOnline(false);
  await answer("right");
  choose("right");
  await tap("Previous", "All questions", "Submit");
  await sees("Test submitted successfully!");
  // Both answered questions earn four marks and neither counts as skipped. The third was never
  // reached and has no result.
  expect([stored("points_awarded"), stored("is_skipped")]).toEqual([
    [4, 4],
    [0, 0],
  ]);
  // Offline, the attempt is marked as made on the device, but no upload is tried.
  expect([device.calls("markQuizAsAttempted").length, device.calls("uploadQuiz").length]).toEqual([1, 0]);
});

test("a quiz without questions says so and leads on", async () => {
  provide(PRACTICE, []);
  await openQuiz();
  await sees("Something went wrong");
  await tap("Ok");
  await isOpen("AllSubjects");
});

test("back on the instructions leaves the quiz", async () => {
  provide({ ...PRACTICE, quiz_instruction: "Read me" });
  await openQuiz();
  handleBackClick();
  await isOpen("Course");
  // The layer has to go along with the quiz, or it would cover the course.
  expect(document.querySelector(".instructions_outer_wrapper")).toBeNull();
});

test("in a break it draws into the dialog, and the screen beneath lives on", async () => {
  provide(PRACTICE);
  // Taken before the quiz opens, since that makes another view the active one.
  const beneath = CONTROLLER.activeView;
  const dialog = openBreak();
  await open("Practicequiz", { nid: NID, embed: "true", quiz_break: "true" });
  await answer("right");
  expect(dialog.textContent).toMatch(/Riddle 2.*End.*Next/s);
  expect(document.getElementById("wrapper")?.textContent).toContain("Coulomb's Law");
  closeLayer(dialog);
  // Closing the dialog ends the life of the quiz's view, while that of the screen beneath goes on.
  expect([beneath?.life.aborted, CONTROLLER.activeView?.life.aborted]).toEqual([false, true]);
});
