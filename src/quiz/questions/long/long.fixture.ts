/*
 * Builds a long answer question for the tests.
 */
import { sample } from "../sample.fixture";

export const essay = sample({ type: "long_answer", body: "<p>Why does a spinning top not fall over?</p>" });
