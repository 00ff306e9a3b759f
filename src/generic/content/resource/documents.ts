import { html } from "lit-html";
import { icon } from "../../../core/markup/icons";
import { safeHtml } from "../../../core/markup/safehtml";
import { isWebAddress, openWebAddress } from "../../../widgets/weblinks";
import { CONTROLLER } from "../../controller";
import type { Content, Scene } from "./scene";
import { drawStage, offerViewing } from "./stage";

const inlinehtml = ({ description }: Content) => html`
  <div class="inline_html_content" @click=${openLinkText}>
    <main class="page lists">${safeHtml(description, "content")}</main>
  </div>`;

/** The portal's editor often puts the true address into a link's text. Other links open as they do everywhere. */
function openLinkText(event: Event): void {
  const text = (event.target as Element).closest("a")?.textContent?.trim() ?? "";
  if (!isWebAddress(text)) return;
  event.preventDefault();
  openWebAddress(text);
}

export const document_filetype_notpdf = ({ link }: { link?: string }) => html`
  <section class="notice">
    ${icon("document")}
    ${
      link
        ? html`
          <p>This document opens in your browser.</p>
          <button type="button" class="button document_content_link" @click=${() => openWebAddress(link)}>
            Open document
          </button>`
        : html`<p>This document is not available now.</p>`
    }
  </section>`;

export function showInlineHtmlContent(scene: Scene): void {
  drawStage(scene, inlinehtml(scene.resourceMeta));
  offerViewing(scene);
}

export function showDocumentofTypeNotPdf(scene: Scene): void {
  drawStage(
    scene,
    document_filetype_notpdf({ link: CONTROLLER.getVariable("activeresourcepath")?.original }),
  );
  offerViewing(scene);
}

export function showEbook({ params, resourceMeta }: Scene): void {
  const { courseid, catid, chapterid, updateVideoViewHistory } = params;
  CONTROLLER.loadView("BookItem", {
    ...resourceMeta,
    ...(params.solution_embed && { solution_embed: true, page: params.solutionDuration }),
    searchcid: courseid,
    searchcatid: catid,
    searchchapterid: chapterid,
    updateVideoViewHistory,
  });
}
