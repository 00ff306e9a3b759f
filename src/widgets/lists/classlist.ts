import { html, nothing } from "lit-html";
import { dropPicture } from "../../core/dom/handlers";
import { icon } from "../../core/markup/icons";
import { leadingRow } from "./leadingrow";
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
          ${leadingRow({ sign: picture(entry), title: entry.title }, () => choose(entry))}
        </div>`,
    )}
  </div>`;

const picture = ({ image }: Entry) => html`
  ${icon("learn")}${image && html`<img src=${image} alt="" @error=${dropPicture} />`}`;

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
