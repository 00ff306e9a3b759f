/*
 * Three quantities with their units for the tests; only the second has feedback.
 */
import { rows, sample } from "../sample.fixture";

export const pairs = sample({
  type: "matching",
  body: "<p>Match each quantity with its unit.</p>",
  match: rows(["Force", "newton"], ["Power", "watt", "A joule each second."], ["Charge", "coulomb"]),
});
