/*
 * Checks the figures of the dashboard, first the share and the count by themselves, then the whole
 * way from stored results and viewings to the subject and chapter screens.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, startApp } from "../../../../device/app";
import { CHAPTER, GROUP, HELD_BACK, SUBJECT } from "../../../../device/screens/places";
import { device } from "../../../../device/test";
import { saveRecord } from "../../../core/objectstore";
import { seenShare, sumSeen } from "../../../services/progress/shares";
import { handleBackClick } from "../../../shell/frame/back/back";

const text = (selector: string) => document.querySelector(selector)?.textContent.replace(/\s+/g, " ").trim();

// Shares are rounded, so 1 of 8, or 12.5, reads 13. More seen than there is gets capped: 7 of 5
// gives 100 per cent and counts as 5. With a total of 0 the share is 0 or 100, depending on
// whether anything was seen.
test.each([
  [3, 12, 25, 3],
  [1, 8, 13, 1],
  [7, 5, 100, 5],
  [0, 0, 0, 0],
  [2, 0, 100, 0],
])("%i seen of %i are %i per cent, and count as %i", (seen, total, share, counted) => {
  expect([seenShare({ seen, total }), sumSeen([{ seen, total }]).seen]).toEqual([share, counted]);
});

test("what was seen counts once, and of each test the student's first result", async () => {
  await startApp();
  // Another student's 5 and the result without a score must not pass for the first of 82121, which
  // is 33.4; the later 90 is a repeat. With 66.6 and 80 that makes 180 in 3 quizzes, the 60%
  // expected below. Physics has the first two, which average 50.
  const attempts = [
    { nid: "82121", score: 5, uid: "1002" },
    { nid: "82121", score: "", is_evaluated: "" },
    { nid: HELD_BACK, score: 100 },
    { nid: "82121", score: "33.4" },
    { nid: "82121", score: 90 },
    { nid: "82122", score: 66.6 },
    { nid: "81121", score: 100 },
    { nid: "82321", score: 80 },
  ];
  // The attempt is spread last, so its own is_evaluated replaces the 1.
  for (const [id, attempt] of attempts.entries())
    saveRecord("quiz_result", id + 1, { result_id: id + 1, is_evaluated: 1, ...attempt });
  // The last is a book.
  for (const [session, resourceid] of ["511211", "511211", "521211", "511212", "6121"].entries()) {
    const viewing = {
      uid: "1001",
      groupid: GROUP,
      categoryid: SUBJECT,
      courseid: CHAPTER,
      resourceid,
      session: `s${session}`,
    };
    device.platform.addOrUpdateVideoViewHistory(JSON.stringify(viewing) as never);
  }

  await open("Dashboard");
  expect(text(".rings")).toMatch(/Videos seen \(3\/\d+\) 60% Scored in 3 Quizzes$/);
  expect(text(`.row[id="${SUBJECT}"]`)).toBe("Physics Videos seen 4% Score 50%");
  await page.getByRole("button", { name: "Physics" }).click();
  await isOpen("DashBoardChapter");
  // The repeated video counts once and the book not at all, which leaves 3 of 72, or 4.17 per
  // cent.
  expect(text(".rings")).toBe("4% Videos seen (3/72) 50% Scored in 2 Quizzes");
  expect(text(`.row[id="${CHAPTER}"]`)).toBe("Electric Charges and Fields Videos Seen 33% Score 33%");
  handleBackClick();
  await isOpen("Dashboard");
});
