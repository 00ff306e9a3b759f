import { expect, onTestFinished, test, vi } from "vitest";
import { StandInDevice } from ".";
import { PORTAL } from "./portal/origin";
import { device } from "./test";

const { platform } = device;

// The inputs go beyond one 64-byte block of MD5: the digits make 80 bytes, and so do the 40
// accented letters, which take two bytes each in UTF-8. For the letters only the digest's length
// is checked.
test("digests are those of MD5", () => {
  expect(platform.getMD5String("")).toBe("d41d8cd98f00b204e9800998ecf8427e");
  expect(platform.getMD5String("message digest")).toBe("f96b697d7cb7938d525a2f31aaf161d0");
  expect(platform.getMD5String("é".repeat(40))).toHaveLength(32);
  expect(platform.getMD5String("1234567890".repeat(8))).toBe("57edf4a22be3c955ac49da2e2107b67a");
});

test("a turned device resizes the window", async () => {
  const resized = vi.fn();
  window.addEventListener("resize", resized);
  // Read before any turn. The last line expects portrait to bring these sizes back, so the window
  // has to start out in portrait.
  const { innerWidth: width, innerHeight: height } = window;
  platform.setDeviceOrientation("portrait");
  platform.setDeviceOrientation("landscape");
  // The event may arrive after the call has returned, hence the poll.
  await expect.poll(() => resized).toHaveBeenCalled();
  expect([window.innerWidth, window.innerHeight]).toEqual([height, width]);
  platform.setDeviceOrientation("portrait");
  expect([window.innerWidth, window.innerHeight]).toEqual([width, height]);
});

test("the portal answers at once or later, and not at all without network", async () => {
  // The callback travels as the name of a global function, since the whole request is one JSON
  // text.
  const task = (callback: string) =>
    platform.makeAsyncTaskCall(
      JSON.stringify({
        message: "",
        data: "",
        url: "/api/gettime",
        method: "get",
        showdialog: "false",
        callback,
      }),
    );
  const reply = vi.fn();
  // The answer is delivered by name, so the mock has to be a property of the window.
  Reflect.set(window, "reply", reply);
  expect(JSON.parse(platform.makeHttpGetCall("/api/gettime")).status).toBe(200);
  task("reply");
  // Must directly follow the call: it shows that the answer doesn't come within it.
  expect(reply).not.toHaveBeenCalled();
  await expect.poll(() => reply).toHaveBeenCalledWith({ status: 200, data: expect.stringContaining("time") });

  device.setOnline(false);
  // Without network the direct call returns an empty text, while the asynchronous one still calls
  // back, with status 400.
  expect(platform.makeHttpGetCall("/api/gettime")).toBe("");
  task("reply");
  await expect.poll(() => reply).toHaveBeenLastCalledWith({ status: 400, data: "" });
  // The log notes calls that failed as well, so both tasks count; the direct calls go by another
  // name.
  expect(device.calls("makeAsyncTaskCall")).toHaveLength(2);
});

test("the page can read from the portal's origin only what has to let it in", async () => {
  // A rejected fetch becomes "blocked", so a status of any kind means that the page could read the
  // answer.
  const ask = (path: string, options?: RequestInit) =>
    fetch(PORTAL + path, options).then(
      ({ status }) => status,
      () => "blocked",
    );
  const account = {
    method: "POST",
    headers: { Authorization: "Basic YTpi", "Content-Type": "application/json" },
  };
  // The portal refuses this request, but the page may read the refusal, which is what counts here.
  expect(await ask("/stream/gettsm3u8?format=480", { headers: { "corvane-auth": "1-a" } })).toBe(403);
  expect(await ask("/video/61/page-b1-1.page")).toBe(200);
  expect(await ask("/api/cognitologout", account)).toBe(200);
  expect(await ask("/static/pictures/lens.svg")).toBe("blocked");
  // The same path passed above as a plain GET; the method and the headers make the difference.
  expect(await ask("/video/61/page-b1-1.page", account)).toBe("blocked");
  device.setOnline(false);
  expect(await ask("/video/61/page-b1-1.page")).toBe("blocked");
});

test("after a reload the device is as it was; a wiped database is empty", () => {
  const before = new StandInDevice();
  // Registered before the first write, so that the stored values are cleared even when an
  // assertion fails.
  onTestFinished(() => before.reset());
  const { platform, client } = before;
  client.showProgressBar("Loading...");
  platform.setPreference("chosenDbGroup", "7");
  platform.setProperty("menuSeen", "true");
  platform.saveObject("subject", "1", "content", "{}");
  // A second device over the same storage plays the reloaded page.
  const { platform: reloaded, client: after } = new StandInDevice();
  expect(reloaded.getPreference("chosenDbGroup") + reloaded.getProperty("menuSeen")).toBe("7true");
  const overlays = document.querySelectorAll("native-overlay");
  // Several devices share this document, each with its overlay, so the newest one's is taken from
  // the end.
  expect(overlays[overlays.length - 1]?.shadowRoot?.textContent).toContain("Loading...");
  after.closeProgressBar();

  reloaded.deleteDatabase();
  expect(reloaded.getPreference("chosenDbGroup") + reloaded.getProperty("menuSeen")).toBe("");
  expect(reloaded.getObjectByID("1")).toBe("");
});

test("a download advances with time, pauses, and replaces an older version", () => {
  // Has to precede the download, whose progress would otherwise follow the real clock.
  vi.useFakeTimers();
  const status = () => JSON.parse(platform.isContentAvailable("5", "v2", 480, "hybrid", "video"));
  const percent = () => {
    // The progress reads as "done-total"; the defaults avoid a division by zero when a part is
    // missing.
    const [done = 0, total = 1] = device.files.getDownloadProgress("5").split("-").map(Number);
    return Math.round((100 * done) / total);
  };
  device.files.put("5", "v1");
  // Version v1 is on the device while v2 is asked for, so the content counts as available but old.
  expect(status()).toEqual({ filestatus: "Available", version: "old", youtubeid: "v1" });

  platform.downloadFile(
    JSON.stringify({
      objectid: "5",
      youtubeid: "v2",
      message: "Lenses downloaded successfully",
      courseid: "20",
    }),
  );
  vi.advanceTimersByTime(500);
  // Half of it after 500 ms means that a download takes one second on this device.
  expect([status().filestatus, percent()]).toEqual(["In Progress", 50]);
  platform.pauseDownload("5");
  vi.advanceTimersByTime(5000);
  expect([platform.isDownloadPaused("5"), percent()]).toEqual([true, 50]);
  platform.resumeDownload("5");
  // Half a second of work was left, so 600 ms finish it; the pause added nothing.
  vi.advanceTimersByTime(600);
  expect(status()).toEqual({ filestatus: "Available", version: "new", youtubeid: "v2" });
  expect(JSON.parse(platform.getCourseDownloadStatus())).toEqual({ 20: { downloaded: 1, queued: 1 } });
  vi.useRealTimers();
});
