/*
 * Builds two lit-html forms from one frame that places content, status choice and button bar under
 * a title field. They keep no state: the picture belongs to the attachment passed in, and the
 * callback gets no values from the fields.
 */
import { html } from "lit-html";
import { icon } from "../../core/markup/icons";
import type { Attachment } from "../../widgets/forum/attachment";
import { questionBox } from "../../widgets/forum/question";
import { postBar } from "../posts/attach";

// Two forms for writing a blog, for a configuration that lets learners do so. No screen draws them.

const TITLE = "Type your title here...";
const CONTENT = "Type your content here...";

const form = (content: unknown, status: unknown, bar: unknown) => html`
  <div class="page narrow thread_form">
    <label for="blog_title">Title :</label>
    <input id="blog_title" class="post_text" placeholder=${TITLE} />
    <p>Content :</p>
    ${content} ${status} ${bar}
  </div>`;

/**
 * The shared name lets just one choice be taken, and none is set at first. The value is the label
 * in lower case: "Draft" gives "draft".
 */
const statuses = (...labels: string[]) =>
  labels.map(
    (label) =>
      html`<label class="choice"><input type="radio" name="status" value=${label.toLowerCase()} />${label}</label>`,
  );

export const post = (attachment: Attachment, done: () => void) =>
  form(questionBox(CONTENT), statuses("Draft", "Save"), postBar(attachment, "Done", done));

/**
 * Unlike in post, the choices sit in a details element and stay folded until it is opened.
 */
export const createblog = (attachment: Attachment, save: () => void) =>
  form(
    html`<textarea class="post_text" rows="8" placeholder=${CONTENT} aria-label=${CONTENT}></textarea>`,
    html`<details>
      <summary class="forum_line">Select Status :${icon("chevron-down")}</summary>
      ${statuses("Draft", "Publish")}
    </details>`,
    postBar(attachment, "Save", save),
  );
