import { html, nothing, render, type TemplateResult } from "lit-html";
import { icon } from "../../core/markup/icons";
import { type ButtonState, onDownloadState, type Shown } from "../../services/content/downloads";
import { USER_PRODUCT_TYPE } from "../../session/session";
import "./downloadbutton.css";

onDownloadState(showDownloadState);

/**
 * An item's download button in a list, quiet until `showDownloadState` tells its state: a tap that comes before has to
 * ask for it. Students whose product is only streamed get none.
 */
export function downloadButton(
  nid: string,
  onTap: (state?: ButtonState) => void,
): TemplateResult | typeof nothing {
  if (USER_PRODUCT_TYPE === "online") return nothing;
  const tap = (event: Event) => {
    const tapped = (event.target as Element).closest<HTMLButtonElement>(".download_button");
    if (!tapped) return;
    event.stopPropagation();
    onTap(tapped.value ? (tapped.value as ButtonState) : undefined);
  };
  // What is on a memory card needs no button, and most of it is.
  return html`<div class="download_wrapper" nid=${nid} ?hidden=${USER_PRODUCT_TYPE === "offline"} @click=${tap}>
    <button type="button" class="download_button unasked" aria-label="Download">${icon("download")}</button>
  </div>`;
}

/** Draws the button wherever the item stands: one may be in the list and on the card above it. */
export function showDownloadState(nid: string, shown: Shown): void {
  for (const wrapper of document.querySelectorAll<HTMLElement>(
    `.download_wrapper[nid="${CSS.escape(nid)}"]`,
  )) {
    wrapper.hidden = shown.state === "delete" && USER_PRODUCT_TYPE === "offline";
    wrapper.querySelector(".unasked")?.remove();
    render(button(nid, shown), wrapper);
  }
}

function button(nid: string, { state, percent = 0, isOutdated }: Shown): TemplateResult {
  const [label, sign] = {
    download: [isOutdated ? "Download the new version" : "Download", icon("download")],
    inprogress: [`Downloading, ${percent}%`, progress(nid, percent)],
    delete: ["Downloaded", icon("downloaded")],
  }[state];
  return html`<button type="button" class="download_button ${state}" nid=${nid} value=${state} aria-label=${label}>
    ${sign} ${isOutdated ? html`<span class="new_version_text">New version</span>` : nothing}
  </button>`;
}

const progress = (nid: string, percent: number) => html`
  <span class="progress_img ring" id="ko-progress-circle_${nid}" data-progress=${percent} style="--percent: ${percent}">
    ${icon("download")}
  </span>
  <span class="download_status">${percent}%</span>`;
