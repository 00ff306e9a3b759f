/** The screens that the footer leads to, and the forum. "AudioPrep" is the subjects screen with the audio lessons. */
export type Landing = "AllSubjects" | "AudioPrep" | "TestCollection" | "Planner" | "BuyNow" | "AskAnExpert";

/** The visits with this one as the last. Each place stands among them once. */
export function visit(history: readonly Landing[], place: Landing): Landing[] {
  return [...history.filter((earlier) => earlier !== place), place];
}

/** The subjects screen, in one mode or the other. */
export function isLessons(place: Landing): boolean {
  return place === "AllSubjects" || place === "AudioPrep";
}

interface Step {
  history: Landing[];
  /** Nowhere: back closes the app. */
  place?: Landing;
}

/** Where back leads from a place, and the visits that remain. */
export function stepBack(visits: readonly Landing[], from: Landing, isOnline: boolean): Step {
  const history = [...visits];
  const subjects: Step = { history, place: "AllSubjects" };
  if (isLessons(from)) {
    if (history.length === 1) return { history };
  } else if (!history.length || (from !== "TestCollection" && (history.length === 1 || !isOnline))) {
    return subjects;
  }

  const leaves: Landing[] = isLessons(from) ? ["AllSubjects", "AudioPrep"] : [from];
  if (!isOnline) leaves.push("AllSubjects", "TestCollection");
  const last = history.at(-1);
  if (last && leaves.includes(last)) history.pop();
  // Without network the way ends at a place that needs it.
  else if (!isOnline) return isLessons(from) ? { history } : subjects;

  const place = history.at(-1);
  const needsNetwork = place === "BuyNow" || place === "AskAnExpert";
  return needsNetwork && !isOnline ? subjects : { history, place };
}

export const visits = {
  /** The landing screens in the order of the visits; the back key follows it. */
  HISTORY: [] as Landing[],
};
