/*
 * Checks the signed address of the institute's forum and the two ways of reaching it: inside a
 * frame, or by handing over the whole page. The addresses are read from the recorded calls to
 * getQRCAuthUrl, so the tests see what was put together before signing. Messages to the frame and
 * navigation are replaced by spies, which keeps the test page where it is.
 */
import { expect, test, vi } from "vitest";
import { open, startApp } from "../../../../device/app";
import { CHAPTER, GROUP, SUBJECT } from "../../../../device/screens/places";
import { device } from "../../../../device/test";
import { CONTROLLER } from "../../../core/controller";
import { saveRecord } from "../../../core/objectstore";
import { navigation } from "../../../core/startpage";
import { getClassAndStream } from "./address";

const FORUM = "https://forum.example.com/#/student-app?yelv_id=";
const signed = () => device.calls("getQRCAuthUrl").map(({ values }) => values[0]);

// "XII" also contains "XI" and "X", so the first row depends on the order of the search; it also
// shows "AIPMT" turned into "NEET". A title with no known word gives two empty strings.
test.each([
  ["Class XII Premium AIPMT(Medical) ", "XII", "NEET"],
  ["FOUNDATION-VER2 Class IX Premium English", "IX", "FOUNDATION"],
  ["Class VIII Board", "VIII", "BOARD"],
  ["Olympiad", "", ""],
])("class and stream of %j", (title, selectedClass, selectedStream) => {
  expect(getClassAndStream(title)).toEqual({ selectedClass, selectedStream });
});

test("the frame names chapter, class and stream, and gets the native part's pictures", async () => {
  await startApp();
  saveRecord("group", GROUP, { nid: GROUP, title: "XI & JEE(Main) " });
  CONTROLLER.setVariable("activecatid", SUBJECT);
  CONTROLLER.setVariable("activecourseid", CHAPTER);
  await open("AskAnExpert");
  // The title's "&" must arrive as %26, or it would start a new parameter. Its trailing space is
  // kept as %20.
  expect(signed()).toEqual([
    `${FORUM}1001&source=MAVRIN&type_of_user=PAID&subject=2726&chapter=3121&class=XI&stream=JEE&group=XI%20%26%20JEE(Main)%20`,
  ]);
  const post = vi
    .spyOn(document.querySelector("iframe")?.contentWindow as Window, "postMessage")
    .mockImplementation(() => {});
  Reflect.get(window, "onClickQRCPostImage")("picture");
  expect(post).toHaveBeenCalledExactlyOnceWith("picture", FORUM);
});

test("the app's own screens hand the page over, and draw nothing", async () => {
  const go = vi.spyOn(navigation, "open").mockImplementation(() => {});
  await startApp();
  await open("ForumTopics");
  // Here class and stream are left out, so group follows chapter directly.
  expect(signed()).toEqual([expect.stringMatching(/PAID&subject=&chapter=&group=Class%20XII/)]);
  expect(go).toHaveBeenCalledExactlyOnceWith(expect.stringContaining("signature=valid"));
  expect(document.querySelector("#askanexpert_wrapper")).toBeNull();

  device.client.showProgressBar("Loading...");
  // The listener that loadQRC added for pagehide has to end the indicator shown just before.
  dispatchEvent(new Event("pagehide"));
  expect(device.isBusy, "an indicator that came late goes with the page").toBe(false);
});
