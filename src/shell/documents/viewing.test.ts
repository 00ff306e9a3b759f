/*
 * Checks that documents opened in the same second stay apart in the view history, and that the
 * function returned for one closes that one alone.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { viewingsBelow } from "../../services/catalogue/viewings";
import { setSessionUser } from "../../session/session";
import { openDocumentViewing } from "./viewing";

test("what opens within one second keeps an entry each, and closes its own", () => {
  setSessionUser({ uid: "7", username: "asha", email: "", groups: ["1"] });
  // The clock stands still at second 1800000000, so the sessions can differ only by being counted
  // up.
  const clock = vi.spyOn(Date, "now").mockReturnValue(1_800_000_000_000);
  onTestFinished(() => clock.mockRestore());
  const place = { groupid: "1", categoryid: "10", courseid: "20", chapterid: "30" };
  const [, closeSecond] = ["41", "42", "43"].map((resourceid) =>
    openDocumentViewing({ ...place, resourceid }, 9, 0),
  );
  closeSecond();

  // The second entry ends at the clock's second, 1800000000, although its session was moved on to
  // 1800000001.
  expect(viewingsBelow("20", "course", "1")).toMatchObject([
    { resourceid: "41", session: "7-1800000000", endtime: "0" },
    { resourceid: "42", session: "7-1800000001", endtime: "1800000000" },
    { resourceid: "43", session: "7-1800000002", endtime: "0" },
  ]);
});
