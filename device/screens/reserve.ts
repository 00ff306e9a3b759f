/*
 * Samples for the screens on choosing a class and on buying, opened without an earlier screen.
 */
import type { reserveScreens } from "../../src/screens/reserve/screens";
import type { Samples } from "./sample";

const groups = [
  { nid: "226489", class_name: "Class XI" },
  { nid: "233758", class_name: "Class XII" },
];
/**
 * Stands in as the callback for a choice and shows it as JSON in a platform message. Without a
 * platform the call does nothing.
 */
const tell = (choice: unknown) => window.Platform?.showMessage(JSON.stringify(choice));

export const reserve = {
  Classes: { params: [groups.map(({ nid, class_name }) => ({ nid, title: class_name, image: "" })), tell] },
  BuyNowFilter: {
    params: [{ groups, targetyears: [{ year: "2027" }, { year: "2028" }] }, tell],
    shows: "Target Year",
  },
  BuyNowUnableToUpload: { shows: "For Online Learning" },
  TermsAndConditions: { shows: "Terms of use of the website" },
} satisfies Samples<typeof reserveScreens>;
