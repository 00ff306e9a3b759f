/*
 * Steps that browser tests of posts share: typing, choosing, reading messages and attaching a
 * picture.
 */
import { expect, onTestFinished, vi } from "vitest";
import { page } from "vitest/browser";
import { message } from "../../../device/sight";
import { device } from "../../../device/test";
import { tap } from "../../generic/screens.fixture";

export const type = (text: string) => page.getByRole("textbox", { name: /Type your/ }).fill(text);

/**
 * Takes the last match, as the same words may also stand earlier in the page.
 */
export const choose = (name: string) => page.getByText(name, { exact: true }).last().click();

export const rows = () => Array.from(document.querySelectorAll("article.post_card"), ({ id }) => id);

export async function reads(wanted: string): Promise<void> {
  // Polls, because the message may appear only after a while.
  await expect.poll(message).toBe(wanted);
  await tap("Ok");
}

/** Picks a picture of the gallery through the open form. */
export async function attach(): Promise<void> {
  // The stub opens nothing; the path of the picture is handed over below through the window's
  // callback, after the gallery was chosen.
  const gallery = vi.spyOn(device.platform, "openFileExplorer").mockImplementation(() => {});
  onTestFinished(() => gallery.mockRestore());
  await tap("Attach");
  await choose("Attach images from gallery");
  Reflect.get(window, "resultcallback")("/pictures/sketch.png");
}
