/*
 * Points both quiz keys at the shared coming screen, with Quiz or Test as its word, and types
 * their params.
 */
import type { ScreenTable } from "../../core/tables";
import { coming } from "../coming";

export const quizScreens = {
  Practicequiz: { load: coming<[params: { button?: Element; nid: string }]>("Quiz") },
  Certificatequiz: { load: coming<[params: { button?: Element; nid: string }]>("Test") },
} satisfies ScreenTable;
