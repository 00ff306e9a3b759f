/*
 * Walks through the comments screen in a browser: what it says, what opens on a click, and whether
 * it reads the same after a visit to the answers.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { isOpen, showScreen } from "../../../../device/app";
import { tap } from "../../../shell/forum/forum.fixture";
import { handleBackClick } from "../../../shell/frame/back/back";

const words = () => document.getElementById("wrapper")?.textContent?.replace(/\s+/g, " ");

test("a thread counts all, shows two levels, lets the student answer only their own, and is the same after the answers", async () => {
  await showScreen("Comments");
  const first = words();
  expect(first).toMatch(
    /QUESTION 5 .*Click here to view answer.*Dr\. Rao \(Expert\) - 0 Replies.*Asha replied - 2 Replies/,
  );
  expect(first).toMatch(/I think so\..*Meera ,.*By expert,/);
  expect(first).not.toContain("Thank you!");
  expect(page.getByLabelText("Reply to this comment").elements()).toHaveLength(1);

  // The words compared above include hidden text, so they can't tell whether the replies are
  // closed. This does.
  await expect.element(page.getByText("I think so.")).not.toBeVisible();
  // The click lands on the comment's text and not on the count, as the whole row opens the
  // replies.
  await page.getByText("Does that hold").click();
  await expect.element(page.getByText("I think so.")).toBeVisible();

  await tap("See Expert's Answer");
  await isOpen("ExpertAnswer");
  handleBackClick();
  await isOpen("Comments");
  expect(words()).toBe(first);
});
