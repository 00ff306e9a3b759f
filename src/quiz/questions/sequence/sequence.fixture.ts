/*
 * Supplies a four-item ordering question whose rows already stand in their right order.
 */
import { rows, sample } from "../sample.fixture";

export const sequence = sample({
  type: "matching",
  match_type: "sequence",
  body: "<p>Put the kinds of light in order, the longest wave first.</p>",
  match: rows(["Infrared"], ["Red"], ["Blue"], ["Ultraviolet"]),
});
