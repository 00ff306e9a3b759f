/*
 * Shows options without `choose`, so their inputs are disabled. A `judge` that is passed in
 * replaces the default, because it is spread last.
 */
import { html } from "lit-html";
import { judgeAll } from "./judge";
import { type Options, question_table } from "./options.templates";

export const optionsReport = (options: Pick<Options, "columns" | "several" | "chosen" | "judge">) => html`
  <p class="soft">Options: </p>
  ${question_table({ judge: judgeAll(options.chosen), ...options })}`;
