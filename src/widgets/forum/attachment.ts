import { html, nothing, render, type TemplateResult } from "lit-html";
import { PHOTOS } from "../../config/forum";
import { closeLayer } from "../../core/dialogs";
import { PAGE_LIFE } from "../../core/life/life";
import { icon, iconButton } from "../../core/markup/icons";
import { platform } from "../../native";
import { OBJECT_USER_ID, OBJECT_USER_NAME } from "../../session/session";
import { pickImage, uploadImage } from "../pictures";
import { openPanel } from "./panel";
import "./posts.css";

interface Picture {
  /** The file's path as the native part has named it. */
  path: string;
  /** Where the camera was to put it, below the document root; none for a picture of the gallery. */
  photo?: string;
}

export interface AttachLook {
  choices(camera: () => void, gallery: () => void, cancel: () => void): TemplateResult;
  remove(run: () => void): TemplateResult;
}

/** The one picture of a post: chosen, shown, taken away and uploaded. It ends with `life`. */
export class Attachment {
  /** Shows the picture; the form gives it its place. */
  readonly element = document.createElement("div");
  #picture: Picture | undefined;
  #popup: HTMLElement | undefined;

  constructor(
    private readonly life: AbortSignal,
    private readonly look = PLAIN,
  ) {
    this.element.className = "attachment";
    this.remove();
  }

  /** A camera that was left early may have written no file. */
  get isThere(): boolean {
    const photo = this.#picture?.photo;
    return photo ? String(platform.isFilePresentInDocRoot(photo)) === "true" : this.#picture !== undefined;
  }

  /** Offers the camera and the gallery, until a picture has come. */
  renderAttachFile(): void {
    if (this.#popup?.isConnected) return;
    const choices = this.look.choices(
      () => this.#takePhoto(),
      () => this.#pick(),
      () => this.#closePopup(),
    );
    this.#popup = openPanel(this.life, "Attach a picture", "sheet", choices);
  }

  remove(): void {
    this.#show(undefined);
  }

  /**
   * The picture stays, for the case that the post is refused. A student who leaves has posted all the same. The result
   * gives the upload up.
   */
  uploadFileifImagePath(done: (filepath?: string) => void): (() => void) | undefined {
    if (!this.#picture) return void done();
    const { path, photo } = this.#picture;
    return uploadImage(PAGE_LIFE, photo ? platform.getDocumentRoot() + photo : path, done);
  }

  #closePopup(): void {
    if (this.#popup) closeLayer(this.#popup);
  }

  #takePhoto(): void {
    const photo = `${PHOTOS}${OBJECT_USER_ID}_${OBJECT_USER_NAME.replace(/[/\\]/g, "_")}_${Date.now()}.png`;
    const server = platform.getLocalServerPath();
    const folder = platform.getApplicationFolder();
    const startPage = `${folder.includes("http") ? "" : server}${folder}/html/index.html`;
    platform.setLastUrl(`${startPage}?imagepath=${encodeURIComponent(server + photo)}&crop=true`);
    this.#pick(photo);
  }

  #pick(photo?: string): void {
    const attachImage = (path: string) => {
      this.#closePopup();
      this.#show({ path, photo });
      this.element.scrollIntoView({ block: "nearest" });
    };
    pickImage(this.life, attachImage, photo && platform.getLocalServerPath() + photo);
  }

  #show(picture: Picture | undefined): void {
    this.#picture = picture;
    this.element.hidden = !picture;
    render(
      picture
        ? attached(
            picture,
            this.look.remove(() => this.remove()),
          )
        : nothing,
      this.element,
    );
  }
}

const askanexpert_attach_file = (camera: () => void, gallery: () => void) => html`
  <div class="attach_choices">
    <button type="button" id="take_picture_wrapper" @click=${camera}>${icon("camera")}TAKE PICTURE</button>
    <button type="button" id="attach_image_wrapper" @click=${gallery}>${icon("gallery")}UPLOAD FROM GALLERY</button>
  </div>`;

const PLAIN: AttachLook = {
  choices: askanexpert_attach_file,
  remove: (run) => iconButton("remove_image", "delete", "Remove the picture", run),
};

const attached = ({ path, photo }: Picture, remove: TemplateResult) => html`
  ${
    photo
      ? html`<img id="attached_image" src=${path} alt="Your picture" />`
      : html`${icon("gallery")}<span id="filepath">${path.split("/").at(-1)}</span>`
  }
  ${remove}`;
