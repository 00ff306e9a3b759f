/*
 * Checks the rating of a lecture from the rule for its comments up to the popups on the real
 * screen, and the text that goes out when it is shared. The screen tests read what the Resource
 * service has stored and what the device was asked to share, not only what is shown.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { showScreen } from "../../../../device/app";
import { CHAPTER, GROUP, LECTURE, SUBJECT, TOPIC } from "../../../../device/screens/places";
import { device } from "../../../../device/test";
import { CONTROLLER } from "../../../core/controller";
import { handleBackClick } from "../../../shell/frame/back/back";
import { commentsOf } from "./feedbackrule";

const tap = (name: string) => page.getByRole("button", { name, exact: true }).click();
const shared = () => device.calls("share")[0]?.values;
const stored = () => CONTROLLER.getService("Resource").getVideoFeedback(LECTURE);

// The place "0" belongs to the student's own words. It is left out only when they are empty and
// there are fewer than two reasons.
test.each([
  ["", [], []],
  ["", ["4"], ["4"]],
  ["", ["4", "5"], ["0", "4", "5"]],
  ["good", ["4"], ["0", "4"]],
])("the comment %j with the reasons %j is stored as %j", (comment, reasons, ids) => {
  const comments = commentsOf(
    comment,
    reasons.map((id) => [id, "why"]),
  );
  expect(comments.map(({ comment_id }) => comment_id)).toEqual(ids);
});

test("a lecture keeps one rating, and back closes its popups", async () => {
  await showScreen("Course");
  await tap("Dislike");
  await expect.element(page.getByText("What went wrong?")).toBeVisible();
  // Back closes the popup, but the dislike is already stored, without comments.
  handleBackClick();
  expect(stored()).toMatchObject([{ status: "0", comments: [] }]);
  await tap("Like");
  await tap("Submit");
  await expect.element(page.getByText(/Please choose atleast/)).toBeVisible();
  await tap("Good examples");
  await tap("Submit");
  await expect.element(page.getByText("Thank you for your feedback!")).toBeVisible();
  // Still one entry: the like has replaced the dislike.
  expect(stored()).toMatchObject([
    { status: "1", comments: [{ comment_id: "6", comment_status: "Good examples" }] },
  ]);
  // The thanks are open now. Back must close them and leave the screen below alive.
  handleBackClick();
  expect([document.querySelector("[role=dialog]"), CONTROLLER.activeView?.life.aborted]).toEqual([
    null,
    false,
  ]);
});

test.each([
  [200, "I am learning Coulomb's Law with"],
  [500, "awesome video on Coulomb's Law on"],
])("the share texts answer %i: the link goes out with %j", async (status, words) => {
  await showScreen("Course");
  if (status !== 200) device.portal.force("/social_share/messages.json", status);
  await tap("Share");
  // Polled, as the tap does not wait for the share to go out.
  await expect.poll(shared).toEqual(["Video Share", expect.stringContaining(words)]);
  expect(shared()?.[1]).toContain(`/share/${GROUP}/${SUBJECT}/${CHAPTER}/${TOPIC}/${LECTURE}?uid=1001`);
});
