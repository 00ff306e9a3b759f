import { html, type TemplateResult } from "lit-html";
import { corvane_dialog_show } from "../../../core/dialogs";
import { drawTemplate } from "../../../core/markup/templates";
import { platform } from "../../../native";
import { menu, titleoverlay } from "../../../player/screen/templates";
import { closeViewing, openViewing, type Particulars, setAside } from "../../../player/watching/viewing";
import type { ContentParams } from "../../access/opencontent";
import { openMenu } from "../../base/rightmenu";
import { ERROR_MESSAGE } from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../controller";
import type { Scene } from "./scene";
import "./resource.css";

// What all kinds of contents have in common.

/** Draws a content below its title and the ways to its neighbours; a solution comes alone. */
export function drawStage(scene: Scene, content: TemplateResult | Element, hasMenu = false): void {
  if (scene.params.solution_embed) return drawInto(".solution_embed_wrapper", content);
  platform.keepScreenOff();
  platform.setStatusAndNavigationBar(true);
  const overlay = titleoverlay({
    title: scene.resourceMeta.title,
    move: scene.move,
    openMenu: hasMenu ? () => openMenu(menu(false, () => {})) : undefined,
  });
  drawInto("#header_wrapper", overlay);
  drawInto("#content_wrapper", content);
}

export function drawInto(selector: string, content: TemplateResult | Element, replace = true): void {
  const place = document.querySelector(selector);
  if (place) drawTemplate(html`${content}`, place, replace);
}

export function giveUp({ leave }: Scene): void {
  leave();
  corvane_dialog_show(ERROR_MESSAGE);
}

export function getVVHGroupid({ groupid }: ContentParams): string {
  return settings.USERGROUP_SPECIFIC_VVH ? (CONTROLLER.getVariable("activebatchid") ?? "") : groupid;
}

type Viewed = Pick<Scene, "params" | "life">;

/** What the entry holds beside its place, at first and once the content is left. */
interface Telling {
  more?: Particulars;
  outcome?(): Particulars;
}

/** Enters a content without a length into the view history: it is seen whole once it opens. */
export function keepViewing(
  { params, life }: Viewed,
  { more, outcome }: Telling = {},
  groupid = getVVHGroupid(params),
) {
  const giveBack = params.solution_embed ? setAside() : undefined;
  const viewmode = CONTROLLER.getVariable("resourcevvhmode");
  openViewing({ ...params, groupid }, { totalduration: 1, duration: 1, viewmode, ...more });
  life.addEventListener("abort", () => {
    closeViewing(outcome?.());
    giveBack?.();
  });
}

/** The same, unless the list that has opened it wants none. */
export function offerViewing(viewed: Viewed, telling?: Telling): void {
  if (viewed.params.updateVideoViewHistory !== "false") keepViewing(viewed, telling);
}
