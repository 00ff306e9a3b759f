/*
 * Sends two uploads, the first from an asker that has already left, and answers them through the
 * functions published on `window`.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { startApp } from "../../device/app";
import { CONTROLLER } from "../core/controller";
import { uploadImage } from "./pictures";

/**
 * Calls the published function by its name, with the list of uploads as JSON text.
 */
const answer = (name: string, filepath: string) =>
  Reflect.get(window, name)({ status: 200, data: JSON.stringify([{ filepath }]) });

test("an upload answered under the fixed name goes to who sent it, and once", async () => {
  await startApp();
  // A falsy result counts as sent; a truthy one would make `uploadImage` give up at once.
  const send = vi
    .spyOn(CONTROLLER.getService("ContentUtils"), "uploadFiletoServer")
    .mockReturnValue(undefined);
  onTestFinished(() => send.mockRestore());
  const [left, shown, done] = [new AbortController(), new AbortController(), vi.fn()];
  uploadImage(left.signal, "old.jpg", done);
  left.abort();
  uploadImage(shown.signal, "new.jpg", done);

  // The oldest upload takes this answer and, its life being over, drops it. The next answer then
  // reaches the second.
  answer("getserverImagePath", "files/old.jpg");
  answer("getserverImagePath", "files/new.jpg");
  // The second upload is already answered, so its own callback does nothing more.
  answer(JSON.parse(String(send.mock.lastCall?.[0])).callback, "files/new.jpg");
  expect(done.mock.calls).toEqual([["files/new.jpg"]]);
});
