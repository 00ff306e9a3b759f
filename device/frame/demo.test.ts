/*
 * Loads the demo page in an iframe and works it from outside, as a user would.
 */
import { expect, onTestFinished, test } from "vitest";

test("the frame lists the screens and the switches, and its buttons work", async () => {
  const frame = Object.assign(document.createElement("iframe"), { src: "/device/index.html" });
  document.body.append(frame);
  onTestFinished(() => frame.remove());
  // Looks the element up anew each time, because loading replaces the frame's document.
  const find = (selector: string) => frame.contentDocument?.querySelector<HTMLElement>(selector);

  await expect.poll(() => find("select")?.textContent).toContain("AllSubjects");
  expect(find("details")?.textContent).toContain("SSO_ECOMMERCE");
  find("#tablet")?.click();
  expect(find("iframe")?.style.width).toBe("800px");
});
