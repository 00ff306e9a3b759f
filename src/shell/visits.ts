/** The screens that the footer leads to, and the forum. "AudioPrep" is the subjects screen with the audio lessons. */
export type Landing = "AllSubjects" | "AudioPrep" | "TestCollection" | "Planner" | "BuyNow" | "AskAnExpert";

/** The visits with this one as the last. Each place stands among them once. */
export function visit(history: readonly Landing[], place: Landing): Landing[] {
  return [...history.filter((earlier) => earlier !== place), place];
}
