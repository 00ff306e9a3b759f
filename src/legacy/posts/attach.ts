/*
 * Gives the forms for questions and comments their attachment and the bar beneath it, so that both
 * look and behave alike.
 */
import { html } from "lit-html";
import { icon } from "../../core/markup/icons";
import { type AttachLook, Attachment } from "../../widgets/forum/attachment";
import "./posts.css";

/**
 * Listens for the click, not the change: a radio button that is already marked fires no change
 * when tapped again.
 */
const source = (label: string, choose: () => void) => html`
  <label class="choice"><input type="radio" name="attach" @click=${choose} />${label}</label>`;

const LOOK: AttachLook = {
  // The camera comes first among the arguments but second on the panel; swapping them would go
  // unnoticed by the types.
  choices: (camera, gallery, cancel) => html`
    <div class="panel_choices">
      <h2>Attach</h2>
      ${source("Attach images from gallery", gallery)} ${source("Take a picture", camera)}
      <button type="button" class="button outlined" @click=${cancel}>Cancel</button>
    </div>`,
  remove: (run) => html`<button type="button" class="button quiet" @click=${run}>Remove</button>`,
};

/**
 * Each call makes a separate attachment bound to `life`; only the look is shared.
 */
export const newAttachment = (life: AbortSignal) => new Attachment(life, LOOK);

/** The lower end of a form. */
export const postBar = (attachment: Attachment, label: string, submit: () => void, beside?: unknown) => html`
  ${attachment.element}
  <div class="bottom_bar post_bar">
    <button type="button" class="icon_button" aria-label="Attach" @click=${() => attachment.renderAttachFile()}>${icon("attach")}</button>
    <button type="button" class="button accent" @click=${submit}>${label}</button>
    ${beside}
  </div>`;
