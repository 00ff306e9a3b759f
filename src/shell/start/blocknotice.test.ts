/*
 * Checks that the block notice pauses a lecture that is already playing, and that a later attempt
 * to play it is paused as well.
 */
import { expect, test } from "vitest";
import { showScreen } from "../../../device/app";
import { blockSelectedUser } from "./blocknotice";

test("a notice that comes late stops the lecture for good", async () => {
  await showScreen("Resource");
  const video = document.querySelector("video");
  if (!video) return expect.unreachable();
  await expect.poll(() => video.currentTime).toBeGreaterThan(0);
  blockSelectedUser();
  expect(video.paused).toBe(true);
  // As the player does once more of the lecture has come.
  await video.play().catch(() => {});
  await expect.poll(() => video.paused).toBe(true);
});
