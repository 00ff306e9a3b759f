import { turned } from "../../../core/dom/orientation";
import { replaceWrappers } from "../../../core/dom/page";
import { readRecord } from "../../../core/objectstore";
import { kindOf, storeType } from "../../access/kindrule";
import type { ContentParams } from "../../access/opencontent";
import { OBJECT_BOOK } from "../../config/constants";
import { CONTROLLER } from "../../controller";
import { ContentView } from "../contentview";
import { updateTask } from "../task";
import { KINDS } from "./kinds";
import { moveFrom } from "./moves";
import { Content, type Opening } from "./scene";

/** One content of any kind. Its neighbour is a screen of its own. */
export class ResourceView extends ContentView<[opening: Opening]> {
  protected override async renderContent(opening: Opening): Promise<void> {
    const resourceMeta = readContent(opening);
    if (!resourceMeta) return this.showMissing();
    const params = withPlace(opening, resourceMeta);
    const { show, orientation, keepsTask } = KINDS[kindOf(resourceMeta)];
    if (!this.solution) {
      replaceWrappers();
      CONTROLLER.setVariable("activeresourceid", params.resourceid);
      CONTROLLER.setVariable("activeresourceparams", params);
    }
    if (orientation) await turned(orientation);
    if (this.life.aborted) return;

    await show({
      params,
      resourceMeta,
      life: this.life,
      move: (step, autonext) => moveFrom(params, step, autonext),
      leave: () => this.onBack(),
    });
    if (!keepsTask && !this.life.aborted) updateTask(params.mode, params.taskid, params.task_status);
  }
}

function readContent(opening: Opening): Content | undefined {
  const { type, resourceid, resourceData } = opening;
  const book = type === OBJECT_BOOK ? readRecord(OBJECT_BOOK, resourceid, Content) : undefined;
  return book ?? readRecord(storeType(opening), resourceid, Content) ?? Content(resourceData);
}

function withPlace(opening: Opening, { subject, group, topic }: Content): ContentParams {
  return {
    ...opening,
    catid: opening.catid || subject[0] || (CONTROLLER.getVariable("activecatid") ?? ""),
    groupid: opening.groupid || group[0] || (CONTROLLER.getVariable("activegroupid") ?? ""),
    chapterid: opening.chapterid || (topic[0] ?? ""),
    courseid: opening.courseid ?? "",
  };
}
