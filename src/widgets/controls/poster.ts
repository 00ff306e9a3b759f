import { html, nothing } from "lit-html";
import { CONTROLLER } from "../../core/controller";
import { icon } from "../../core/markup/icons";
import { drawTemplate } from "../../core/markup/templates";
import { getNumberFormat } from "../../core/markup/text";
import { platform } from "../../native";
import "./poster.css";

/** A lecture's picture, which plays it. `played` is in per cent. */
export const posterButton = (
  title: string,
  poster: string,
  open: (button: Element) => void,
  played = 0,
) => html`
  <button type="button" class="video_image_wrapper" aria-label="Play ${title}"
    @click=${({ currentTarget }: Event) => open(currentTarget as Element)}>
    <img class="player_image" src=${poster} alt="" @error=${removeImage} />
    <span class="play_icon">${icon("play")}</span>
    ${played ? html`<span class="played" style="width: ${played}%"></span>` : nothing}
  </button>`;

/** Fills in how often all students have watched the lecture, if the portal tells. Needs the "Resource" service. */
export function showViews(nid: string, life: AbortSignal): void {
  if (!platform.getNetworkState()) return;
  CONTROLLER.getService("Resource").getVideoViewedCount(nid, (views) => {
    const place = document.querySelector(".resource_viewed_count");
    if (life.aborted || !place || views === "error") return;
    drawTemplate(html`${icon("eye")}${getNumberFormat(views[nid] ?? 0)}`, place);
  });
}

function removeImage({ currentTarget }: Event): void {
  (currentTarget as Element).remove();
}
