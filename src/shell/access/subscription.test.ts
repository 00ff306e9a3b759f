/*
 * Presses the buttons of the purchase offer over a screen whose own store handler is a spy. Each
 * test starts with the offer open and checks whether its way out runs onClose.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { message } from "../../../device/sight";
import { device } from "../../../device/test";
import { CONTROLLER } from "../../core/controller";
import { press } from "../entry/roads.fixture";
import { handleBackClick } from "../frame/back/back";
import { MavrinView } from "../frame/mavrinview";
import { showUserSubscriptionError } from "./subscription";

class ChapterView extends MavrinView {
  override renderContent() {}
  override handleBuyNowClick = vi.fn();
}

let screen: ChapterView;
const onClose = vi.fn();

beforeEach(() => {
  screen = new ChapterView();
  CONTROLLER.activeView = screen;
  // Undefined picks the default text, which the next line looks for.
  showUserSubscriptionError(undefined, onClose);
  expect(message()).toContain("You have not bought this part of the course. Please call");
});

test("the store opens as the screen wants it, and only with network", () => {
  device.setOnline(false);
  // Without network the error is drawn into the open dialog, so the same button can be pressed
  // again.
  press("Buy Now");
  expect(document.querySelector("#alert_dialog [role=alert]")?.textContent).toBe("Internet is required.");
  device.setOnline(true);
  press("Buy Now");
  expect(message()).toBeUndefined();
  expect(screen.handleBuyNowClick).toHaveBeenCalledOnce();
  // The dialog closes on the way to the store too; isBuying, set before that, keeps onClose from
  // running.
  expect(onClose).not.toHaveBeenCalled();
});

test("who closes the offer goes on", () => {
  press("Call");
  expect(device.calls("makeCall")).toHaveLength(1);
  handleBackClick();
  expect(message()).toBeUndefined();
  expect(onClose).toHaveBeenCalledOnce();
});
