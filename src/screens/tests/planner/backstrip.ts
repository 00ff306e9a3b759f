import { html } from "lit-html";
import { PLANNER_TITLE } from "../../../config/constants";
import { icon } from "../../../core/markup/icons";
import { handleBackClick } from "../../../shell/frame/back/back";
import "./backstrip.css";

/** Tells where back leads from an event. */
export const backStrip = () => html`
  <nav class="alert_event_dialog" aria-label="Event">
    <button type="button" class="button quiet event_back_img_wrapper" @click=${() => handleBackClick()}>
      ${icon("chevron-left")}${PLANNER_TITLE}
    </button>
  </nav>`;
