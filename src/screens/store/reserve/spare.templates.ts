import { html } from "lit-html";
import { icon } from "../../../core/markup/icons";

// No screen draws them.

export const buynow_upload_image = (takePicture: () => void, pickPicture: () => void) => html`
  <div class="choices">
    <button type="button" id="take_pic_id" class="button outlined" @click=${takePicture}>${icon("camera")}TAKE PICTURE</button>
    <button type="button" id="upload_pic_id" class="button outlined" @click=${pickPicture}>${icon("gallery")}UPLOAD FROM GALLERY</button>
  </div>`;

export const buynowfeatures = (features?: string) =>
  html`${features && html`<section class="card panel"><h3>FEATURES</h3><p>${features}</p></section>`}`;
