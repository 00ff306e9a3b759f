/*
 * These tests check the page's frame in a real layout, with the app's styles loaded: how it is
 * replaced, how it scrolls and how it answers to a change of height. Scroll, resize and
 * orientation events arrive later than the change that causes them, so most results are polled
 * for. The rest covers the header's icons, the zoom and turning the device, where the simulated
 * device's own function is replaced to make it slow or deaf.
 */
import { render } from "lit-html";
import { expect, test, vi } from "vitest";
import { device } from "../../../device/test";
import { roundButton } from "../markup/roundbutton";
import { turnTo } from "./orientation";
import "../../styles/index.css";
import { disableZoom, enableZoom, hideMenuIcons, replaceBody, showMenuIcons } from "./page";

test("a new frame takes the place of the old one, beneath what lies on the page", () => {
  document.body.innerHTML = `<div id="wrapper"><div id="quiz_wrapper"></div></div><div id="layer"></div>`;
  replaceBody();
  // The selector gives the elements in document order, so this shows at once that the old content
  // is gone and that the layer still comes after the frame.
  expect([...document.querySelectorAll("body > [id], #wrapper > *")].map(({ id }) => id)).toEqual([
    "wrapper",
    "header_wrapper",
    "content_wrapper",
    "footer_wrapper",
    "layer",
  ]);
  expect(device.calls("showProgressBar")).toHaveLength(1);
});

test("the round button gives way to who reads on, and is back on turning back and at the end", async () => {
  replaceBody();
  const frame = document.getElementById("wrapper") as HTMLElement;
  render(
    roundButton({ label: "Ask", sign: "ask" }, vi.fn()),
    document.getElementById("content_wrapper") as HTMLElement,
  );
  // Makes the frame taller than the window, as it can't scroll otherwise; `flex: none` keeps the
  // filler from being shrunk to fit.
  frame.insertAdjacentHTML("beforeend", `<div style="flex: none; height: 3000px"></div>`);
  const shows = () => frame.querySelector(".floating")?.checkVisibility({ checkVisibilityCSS: true });
  // Going from 0 to 500 is reading on, 400 is turning back, and 900 is reading on again. The last
  // step also goes down but lands at the end, where the button returns.
  for (const [top, isShown] of [
    [500, false],
    [400, true],
    [900, false],
    [3000, true],
  ] as const) {
    frame.scrollTop = top;
    // Each position has to be noticed before the next is set, since the direction comes from
    // comparing it with the one before.
    await expect.poll(shows).toBe(isShown);
  }
});

test("the field that is typed in stays in sight when the keyboard takes its part of the window", async () => {
  replaceBody();
  const frame = document.getElementById("wrapper") as HTMLElement;
  frame.innerHTML = `<input style="flex: none; margin: 400px 0 2000px">`;
  const field = frame.querySelector("input") as HTMLInputElement;
  frame.style.height = "600px";
  field.focus();
  // At 600 the field, some 400 down, was in view. Now it lies below the edge until the resize
  // observer scrolls it up.
  frame.style.height = "320px";
  await expect.poll(() => field.getBoundingClientRect().bottom).toBeLessThan(320);
});

test("icons of the header hide and show", () => {
  document.body.innerHTML = `<i id="menu"></i><i class="notif"></i><i class="notif"></i>`;
  // A selector that matches nothing is passed over. Three icons are hidden and one is shown again,
  // which leaves two.
  hideMenuIcons(["#menu", ".notif", "#absent"]);
  showMenuIcons(["#menu"]);
  expect(document.querySelectorAll("i[hidden]")).toHaveLength(2);
});

test("zoom", () => {
  document.head.insertAdjacentHTML("beforeend", `<meta name="viewport">`);
  enableZoom();
  disableZoom();
  expect(device.calls("enableZoom").map(({ values }) => values[0])).toEqual([true, false]);
  expect(document.querySelector<HTMLMetaElement>("meta[name=viewport]")?.content).toContain(
    "user-scalable=no",
  );
});

test("work goes on once the window has its shape, and not after its screen has gone", async () => {
  const turn = device.platform.setDeviceOrientation;
  // Lets the turn come 20 milliseconds after the request, so that `turnTo` has to wait for the
  // window's shape.
  vi.spyOn(device.platform, "setDeviceOrientation").mockImplementation((shape) => {
    setTimeout(turn, 20, shape);
  });
  const [atOnce, later, never] = [vi.fn(), vi.fn(), vi.fn()];
  const gone = new AbortController();
  turnTo("portrait", atOnce);
  expect(atOnce).toHaveBeenCalledTimes(1);

  turnTo("landscape", never, gone.signal);
  turnTo("landscape", later);
  // Both callbacks are waiting by now. The signal is looked at when the shape arrives, so ending
  // the screen in between is enough to stop its own.
  gone.abort();
  expect(later).not.toHaveBeenCalled();
  await expect.poll(() => later).toHaveBeenCalledTimes(1);

  // Another change of shape must not run `later` again, as its listener went with the first.
  await new Promise<void>((then) => turnTo("portrait", then));
  expect(later).toHaveBeenCalledTimes(1);
  expect(never).not.toHaveBeenCalled();
  vi.restoreAllMocks();
});

test("a window that can't turn doesn't keep the student waiting", async () => {
  // The request is ignored, so the work can go on only through the time limit in `turnTo`, with
  // the window still upright.
  vi.spyOn(device.platform, "setDeviceOrientation").mockImplementation(() => {});
  await new Promise<void>((then) => turnTo("landscape", then));
  expect(matchMedia("(orientation: portrait)").matches).toBe(true);
  vi.restoreAllMocks();
});
