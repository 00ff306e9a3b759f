/*
 * Turns the analysis of an attempt into the captioned tiles of a score card. `withDates` first
 * adds the test's opening day and the attempt's start as finished text, and `tilesOf` then lists
 * the figures in a fixed order. An undefined figure is the sign for "leave this tile out" in both
 * steps.
 */
import { getDateFormated, padLeft } from "../../../core/time/dates";
import type { ScoreCard } from "../../../services/quiz/analysis";
import { inMilliseconds } from "../../../services/quiz/attempt";
import type { Report } from "../params";

export type DatedScoreCard = ScoreCard & { test_start_date?: string; test_taken_date?: string };

export function withDates(card: ScoreCard, { quiz_always, quiz_open, quiz_result }: Report): DatedScoreCard {
  // `quiz_open` is in seconds and is multiplied for the formatter. A test without an opening time,
  // or one that is open at all times, reads "N/A" and so keeps its tile, whereas an attempt
  // without a start loses its.
  return {
    ...card,
    test_start_date: quiz_always || !quiz_open ? "N/A" : getDateFormated(quiz_open * 1000, "/"),
    test_taken_date: quiz_result?.time_start ? takenTime(inMilliseconds(quiz_result.time_start)) : undefined,
  };
}

/** The figures that the card has, with their captions. */
export function tilesOf(card: DatedScoreCard): { value: string; caption: string; isPaid: boolean }[] {
  const outOf = (whole?: number) => (whole === undefined ? "" : `/${whole}`);
  const tiles: [figure: string | number | undefined, unit: string, caption: string, isPaid?: true][] = [
    [card.user_rank === 0 ? "N/A" : card.user_rank, "", "My Rank", true],
    [card.total_users, "", "Number of Students", true],
    [card.user_score, outOf(card.max_score), "My Marks"],
    [card.accuracy, "%", "My Accuracy"],
    [card.attempted_questions, outOf(card.total_questions), "Attempted Questions"],
    [card.average_time, "s", "My Pace(per question)"],
    [card.percentile, "", "Percentile", true],
    [card.reference_rank, "", "Reference Rank", true],
    [card.test_start_date, "", "Test Date"],
    [card.test_taken_date, "", "Test Taken Time"],
  ];
  // Only undefined is dropped, so a figure of 0 still shows.
  return tiles
    .filter(([figure]) => figure !== undefined)
    .map(([figure, unit, caption, isPaid = false]) => ({ value: `${figure}${unit}`, caption, isPaid }));
}

/** "05/01/2027 01:07 PM". */
function takenTime(milliseconds: number): string {
  const date = new Date(milliseconds);
  const hours = date.getHours();
  // The remainder is 0 at midnight and noon, where 12 has to stand: hour 0 gives "12 AM", hour 13
  // gives "01 PM".
  const time = `${padLeft(hours % 12 || 12)}:${padLeft(date.getMinutes())} ${hours < 12 ? "AM" : "PM"}`;
  return `${getDateFormated(milliseconds, "/")} ${time}`;
}
