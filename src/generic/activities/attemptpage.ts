/*
 * Shows an assignment's attempt page from the portal in an iframe under a bare header. The
 * caller's `life` ends the frame's message listening, and the progress indicator waits at most
 * five seconds for the page.
 */
import { html } from "lit-html";
import { drawTemplate } from "../../core/markup/templates";
import { renderHeader } from "../base/header";
import { portalFrame, portalPage } from "../base/portalframe";
import { OBJECT_ASSIGNMENT } from "../config/constants";

/** Fills the page with the portal's page for an attempt at an assignment. */
export function showAssignmentContent(nid: string, cid: string, title: string, life: AbortSignal): void {
  const content = document.getElementById("content_wrapper");
  if (!content) return;
  const src = portalPage(`/${OBJECT_ASSIGNMENT}/user/attempt`, { nid, cid, dialog: true });
  renderHeader(title, { search: false, rightMenu: false });
  drawTemplate(
    html`${portalFrame({ id: "flash_iframe", title: "Assignment", src, patience: 5000 }, life)}`,
    content,
  );
}
