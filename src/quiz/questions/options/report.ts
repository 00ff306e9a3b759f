import { html } from "lit-html";
import { judgeAll } from "./judge";
import { type Options, question_table } from "./options.templates";

export const optionsReport = (options: Pick<Options, "columns" | "several" | "chosen">) => html`
  <p class="soft">Options: </p>
  ${question_table({ ...options, judge: judgeAll(options.chosen) })}`;
