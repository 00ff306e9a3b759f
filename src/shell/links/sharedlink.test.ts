/*
 * Checks which ids parseSharedLink takes from an address and that it gives undefined where the
 * path holds none.
 */
import { expect, test } from "vitest";
import { parseSharedLink } from "./sharedlink";

const ids = (groupid = "", subjectid = "", chapterid = "", topicid = "", resourceid = "") => ({
  groupid,
  subjectid,
  chapterid,
  topicid,
  resourceid,
});

// In the third row 7 stands before "/share/", and 2x, -4 and 5.5 are not all digits. That leaves
// 1, 3 and 6: the last is the resource, and 3 moves up to the subject.
test.each([
  ["https://portal.example.com/share/1/2/3/4/5?uid=1001", ids("1", "2", "3", "4", "5")],
  ["https://portal.example.com/share/1/2/5", ids("1", "2", "", "", "5")],
  ["https://portal.example.com/7/share/1/2x/3/-4/5.5/6/", ids("1", "3", "", "", "6")],
  [
    "https://portal.example.com/share/1/2/3/4/5?resourceid=9&buyNowUrl=x&resourceData={}",
    ids("1", "2", "3", "4", "5"),
  ],
  ["https://portal.example.com/share/?uid=1001", undefined],
  ["https://portal.example.com/?next=/share/1/2/3/4/5", undefined],
  ["https://portal.example.com/course/12", undefined],
  ["", undefined],
])("%s", (url, params) => {
  expect(parseSharedLink(url)).toEqual(params);
});
