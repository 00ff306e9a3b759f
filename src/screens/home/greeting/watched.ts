/*
 * Shows the time watched against the hours that the course allows, with a warning near the end. It
 * draws nothing without a limit or without a model in the first stored product.
 */
import { html, nothing } from "lit-html";
import { CLASSROOM_USER_EXPIRY_MSG } from "../../../config/messages";
import { platform } from "../../../native";
import { storedProducts } from "../../../services/account/products";
import { OBJECT_USER_ID } from "../../../session/session";
import { CONTENT_WATCH_HOURS } from "../../../shell/student/product";
import { watchedDuration } from "./rules";

/** For a bought course that allows only so many hours. */
export function renderVideoWatchedDisplay(isAudio: boolean) {
  if (!CONTENT_WATCH_HOURS) return nothing;
  const [product] = storedProducts();
  if (!product?.model) return nothing;
  // These are seconds, and the bar's maximum is turned into seconds to match: 2 hours make 7200.
  const seconds = platform.getTotalVideoWatchedDuration(OBJECT_USER_ID);
  const { watched, quota, isEnding } = watchedDuration(seconds, CONTENT_WATCH_HOURS);
  return html`
    <section id="video_watched_outer_wrapper">
      <p class="soft">${isAudio ? "Audio Duration" : "Videos Watched Duration"}</p>
      <p><b>${watched}</b> ${quota}</p>
      <progress aria-hidden="true" max=${Number(CONTENT_WATCH_HOURS) * 3600} value=${seconds}></progress>
      ${isEnding ? html`<p class="error">${CLASSROOM_USER_EXPIRY_MSG}</p>` : nothing}
    </section>`;
}
