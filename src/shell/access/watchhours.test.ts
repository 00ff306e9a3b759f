/*
 * Checks what the watched time brings about: the end of downloads at the course's limit, seen in
 * both the button and the dialog, and the request for a rating. The time comes from a spy on the
 * platform, in seconds.
 */
import { render } from "lit-html";
import { expect, test, vi } from "vitest";
import { message } from "../../../device/sight";
import { device } from "../../../device/test";
import { saveRecord } from "../../core/objectstore";
import { restoreSessionUser } from "../../session/session";
import { downloadButton, showDownloadState } from "../../widgets/controls/downloadbutton";
import { MEDICAL } from "../entry/roads.fixture";
import { setUserProductType } from "../student/product";
import { showDownloadDialog } from "./downloaddialogs";
import { checkWatchedHours, showRateAPP } from "./watchhours";

const lecture = { nid: "51", title: "Lenses", type: "Video", youtube_id: "v1" };
const watch = (hours: number) =>
  vi.spyOn(device.platform, "getTotalVideoWatchedDuration").mockReturnValue(hours * 3600);

test("nothing can be downloaded once the allowed hours have been watched", () => {
  const { uid } = device.signIn();
  restoreSessionUser();
  saveRecord("userproducts", uid, [
    { nid: "1", title: "", type: "course", groups: [MEDICAL], watch_hours: "10" },
  ]);
  setUserProductType();
  render(
    downloadButton("51", () => {}),
    document.body,
  );
  // The check has to run first, since it sets the flag and the class on the body that the other
  // two steps are tested against.
  const isOffered = () => {
    checkWatchedHours();
    showDownloadState("51", { state: "download" });
    showDownloadDialog("Download?", lecture, "3");
    return [message(), document.querySelector(".download_button")?.checkVisibility()];
  };
  // 9.9 hours are 35640 seconds and round down to 9, below the limit of 10; 36000 seconds reach
  // it.
  watch(9.9);
  expect(isOffered()).toEqual(["Download?", true]);
  watch(10);
  expect(isOffered()).toEqual(["File not downloaded", false]);
});

test("the student is asked for a rating after each hour", () => {
  // Rounded down, these are 0, 1, 1, 3 and 3. Only the steps to 1 and to 3 exceed the last hour
  // asked for, and the skipped hour 2 is not made up, hence two calls.
  for (const hours of [0.9, 1, 1.9, 3.2, 3.9]) {
    watch(hours);
    showRateAPP();
  }
  expect(device.calls("rateMyApp")).toHaveLength(2);
});
