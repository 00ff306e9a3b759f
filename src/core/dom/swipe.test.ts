import { expect, test, vi } from "vitest";
import { onSwipe, swipeDirection } from "./swipe";
import { swipe, touch } from "./swipe.fixture";

test.each([
  [-80, 10, "left"],
  [80, -30, "right"],
  [30, 0, undefined],
  [80, 60, undefined],
  [0, -200, undefined],
])("%d across and %d down: %s", (x, y, direction) => {
  expect(swipeDirection({ x: 100, y: 300 }, { x: 100 + x, y: 300 + y })).toBe(direction);
});

test("a pinch, a finger that scrolls a wide table and one that comes after the end are no swipes", () => {
  const table = document.createElement("div");
  table.id = "table";
  table.style.overflow = "auto";
  table.innerHTML = "<p style='width: 2000px'>Wide</p>";
  document.body.append(table);
  const left = vi.fn();
  const life = new AbortController();
  onSwipe(document.body, { left }, life.signal);

  touch(table, "touchstart", [200, 10]);
  touch(table, "touchstart", [200, 10], [220, 10]);
  touch(table, "touchend", [100, 10]);

  touch(table, "touchstart", [200, 10]);
  table.scrollLeft = 100;
  touch(table, "touchend", [100, 10]);
  expect(left).not.toHaveBeenCalled();

  swipe("#table", [200, 10], [100, 10]);
  life.abort();
  swipe("#table", [200, 10], [100, 10]);
  expect(left.mock.calls).toEqual([[{ x: 200, y: 10 }]]);
});
