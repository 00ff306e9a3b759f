import { html } from "lit-html";
import type { Resource } from "../../services/catalogue/records";
import { mark } from "./documentlists";

/** A plain list of contents, for a build's own screen. None of ours draws it. */
export const ebooks = (
  items: (Resource & { seen?: string })[],
  goToResourceContent: (nid: string, type: "content") => void,
) => html`
  <ul class="list">
    ${items.map(
      ({ nid, type, title, duration, seen }) => html`
        <li class="row topic_title_wrapper_inner" id="topic_title_wrapper_${nid}">
          <button type="button" class="grow resource" @click=${() => goToResourceContent(nid, "content")}>
            ${mark("play", seen === "true" ? "completed" : "false")}
            <span class="content_title">${title} ${type === "Video" ? html`<small>${duration}m</small>` : ""}</span>
          </button>
        </li>`,
    )}
  </ul>`;
