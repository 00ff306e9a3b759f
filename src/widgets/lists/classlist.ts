import { html, nothing } from "lit-html";
import { dropPicture } from "../../core/dom/handlers";
import { icon } from "../../core/markup/icons";
import "./classlist.css";

interface Entry {
  title: string;
  image: string;
  nid?: string;
}

/** Classes or streams to choose one from. */
export const classList = <T extends Entry>(entries: T[], choose: (entry: T) => void) => html`
  <div class="list">
    ${entries.map(
      (entry) => html`
        <div class="row class_wrapper" nid=${entry.nid ?? nothing}>
          <button type="button" class="grow" title=${entry.title} @click=${() => choose(entry)}>
            <span class="class_picture">
              ${icon("learn")}${entry.image && html`<img src=${entry.image} alt="" @error=${dropPicture} />`}
            </span>
            ${entry.title} ${icon("chevron-right")}
          </button>
        </div>`,
    )}
  </div>`;

const GREETING = { more: "Just a few more details", title: "Select Your Class" };

/** The list of classes for somebody who has just come. */
export const classes = <T extends Entry>(
  entries: T[],
  choose: (entry: T) => void,
  { more, title } = GREETING,
) => html`
  <main class="page narrow">
    <header id="classes_header_wrapper">
      <p class="soft">It's great to have you on board.<br />${more}<br />then we can get started.</p>
      <h1>${title}</h1>
    </header>
    ${classList(entries, choose)}
  </main>`;
