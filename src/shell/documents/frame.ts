import { html } from "lit-html";
import { OBJECT_SERVER_DOMAIN, OBJECT_VIDEOS_DOMAIN } from "../../config/addresses";
import { CONTROLLER } from "../../core/controller";
import { platform } from "../../native";
import type { Book } from "../../services/catalogue/records";
import { OBJECT_USER_ID } from "../../session/session";
import { type ViewerQuery, viewerAddress } from "../../widgets/docviewer/addresses";
import "./frame.css";

/** What the viewer is told of a document. Its pages come from the device where they can, or must. */
export function viewerQuery(book: Book, courseid: string, page: string | number = ""): ViewerQuery {
  const { nid, youtube_id, duration = "", title } = book;
  const file = CONTROLLER.getService("ContentUtils").isFileAvailable(nid, youtube_id, courseid, "ebook");
  const isLocal = file.filestatus === "Available" || !platform.getNetworkState();
  const local = isLocal ? platform.getLocalServerPath() : "";
  return {
    uid: OBJECT_USER_ID,
    nid,
    totalpages: duration,
    serverurl: local || OBJECT_SERVER_DOMAIN,
    value: (file.filestatus !== "Not Available" && file.youtubeid) || youtube_id,
    nstatus: isLocal ? "offline" : "online",
    videosdomain: local || OBJECT_VIDEOS_DOMAIN,
    courseid,
    title,
    page: String(page),
  };
}

/** Fills the window, or the layer of a solution. */
export const ebookitem = (query: ViewerQuery) =>
  html`<iframe id="ebookview-frame" title=${query.title || "Document"} src=${viewerAddress(query)}></iframe>`;
