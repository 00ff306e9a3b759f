import { html } from "lit-html";
import { icon } from "../../core/markup/icons";
import "./radar.css";

/** Shows that the device looks for others nearby. */
export const radar = html`<div class="radar"><i></i><i></i><i></i><i></i>${icon("wifi")}</div>`;
