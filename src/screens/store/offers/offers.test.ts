/*
 * Checks the way from the list of offers to an offer's page and back, and which addresses get a
 * frame at all.
 */
import { expect, test } from "vitest";
import { isOpen, open, showScreen, startApp } from "../../../../device/app";
import { shows } from "../../../../device/sight";
import { device } from "../../../../device/test";
import { ERROR_MESSAGE } from "../../../config/messages";
import { handleBackClick } from "../../../shell/frame/back/back";
import { tap } from "../store.fixture";

test("an offer opens in a frame that can't reach the app, and back asks for the offers again", async () => {
  await showScreen("Offers");
  await tap(/^Two subjects/);
  await isOpen("OfferDetails");
  const frame = document.querySelector("iframe");
  // The list lacks allow-top-navigation, so the framed page can't steer the app's own window.
  expect([frame?.src, frame?.getAttribute("sandbox")]).toEqual([
    "https://shop.example.com/offers",
    "allow-scripts allow-forms allow-same-origin",
  ]);
  // Forced before going back, since the list asks for the offers each time it renders.
  device.portal.force("/api/get/promo", 500);
  handleBackClick();
  await shows(ERROR_MESSAGE);
  device.portal.force("/api/get/promo", 200);
  await tap("Try again");
  await shows("No Offers");
});

test.each(["", "javascript:steal()", "file:///data", "/html/index.html"])(
  "the address '%s' gets no frame",
  async (url) => {
    await startApp();
    await open("OfferDetails", url);
    expect(document.querySelector("iframe")).toBeNull();
  },
);
