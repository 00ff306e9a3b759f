/*
 * Opens the preview popup in the page's content area, once the screen has turned to landscape. The
 * stored record has the say, and the one that came with the parameters stands in when the store
 * has none. Steps to either side leave through openNeighbour with the same parameters.
 */
import { refuse } from "../../core/dialogs";
import { turned } from "../../core/dom/orientation";
import { replaceWrappers } from "../../core/dom/page";
import { readRecord } from "../../core/objectstore";
import { Resource } from "../../services/catalogue/records";
import { handleBackClick } from "../../shell/frame/back/back";
import type { ResourceParams } from "../../shell/links/resourceparams";
import { showPreview } from "../../widgets/popups/preview";
import { storeType } from "../access/kindrule";
import { OBJECT_CHAPTER } from "../config/constants";
import { FIRST_CONTENT_MSG } from "../config/messages";
import { CONTROLLER } from "../controller";
import { ContentView } from "./contentview";
import { besideOf, openNeighbour } from "./resource/moves";

/** The portal's public preview of a video that the learner hasn't bought. */
export class UnsubscribedResourceView extends ContentView<[params: ResourceParams]> {
  protected override async renderContent(params: ResourceParams): Promise<void> {
    const record = readRecord(storeType(params), params.resourceid, Resource) ?? params.resourceData;
    if (!record) return this.showMissing();
    replaceWrappers();
    await turned("landscape", this.life);
    this.showResource(record, params);
  }

  private showResource({ nid, title, youtube_id }: Resource, params: ResourceParams): void {
    // Looked up after the wait for landscape, since the page may have changed meanwhile. Without
    // the element nothing opens and activeresourceid keeps its value.
    const content = document.getElementById("content_wrapper");
    if (!content) return;
    CONTROLLER.setVariable("activeresourceid", nid);
    const address = CONTROLLER.getService("Resource").getUnsubscribedResourcePath(nid, youtube_id);
    const move = (step: 1 | -1) => this.move(params, step);
    showPreview(content, { address, title, back: handleBackClick, move, showsMoves: true }, this.life);
  }

  private move(params: ResourceParams, step: 1 | -1): void {
    // A known video without a neighbour brings a refusal: step -1 gives the message for the first
    // content, step 1 the one for the last video. If current is missing too, nothing happens.
    const { current, neighbour } = besideOf(params, step);
    if (neighbour) openNeighbour(params, neighbour, step);
    else if (current)
      refuse(step < 0 ? FIRST_CONTENT_MSG : `This is the last video of the ${OBJECT_CHAPTER}`);
  }
}
