import { OBJECT_GROUP } from "../../config/constants";
import { getPortalTime } from "../../core/clock";
import { CONTROLLER } from "../../core/controller";
import { readRecord } from "../../core/objectstore";
import { openPage } from "../../core/startpage";
import { View } from "../../core/view";
import { client, platform } from "../../native";
import { Group } from "../../services/catalogue/records";
import { downloadSubjects } from "../groups/downloadsubjects";

/**
 * Fills the device from the portal, one group of the student after the other, where the native side doesn't
 * deliver the content whole. It draws nothing: the splash dialog of the page that opened it stays until the end.
 */
export class BootstrapView extends View {
  readonly #service = CONTROLLER.getService("Bootstrap");

  override render(): void {
    this.bootstrapGroups();
  }

  /** What is missing comes at the next start. */
  override onBack(): void {
    platform.closeApplication();
  }

  async bootstrapGroups(): Promise<void> {
    const user = CONTROLLER.getService("Settings").getLastLoggedinUser();
    if (!user) return openPage("index", { deployment: "true" });
    await this.#service.downloadAllLanguages();
    for (const groupid of user.groups) {
      if (!(await this.initializeBootsrapByGroup(groupid))) return this.bootstrap_failed(groupid);
    }
    await this.finish();
  }

  protected async finish(): Promise<void> {
    this.#service.setBootstrapStatus("completed");
    openPage("index");
  }

  /** True when the group's content is on the device. */
  async initializeBootsrapByGroup(groupid: string): Promise<boolean> {
    const isKnown = readRecord(OBJECT_GROUP, groupid, Group) !== undefined;
    if (!isKnown && !(await this.#service.downloadAllGroups())) return false;
    const group = readRecord(OBJECT_GROUP, groupid, Group);
    // A group that the portal has given up can't hold the others back.
    if (!group || this.#service.getGroupStatus(groupid) === "completed") return true;
    return this.start_bootstrap(group);
  }

  async start_bootstrap(group: Group): Promise<boolean> {
    this.#service.setBootstrapStatus("started", group);
    const time = await getPortalTime();
    if (!time) return false;
    // Before the download, so that the job brings what changes during it.
    CONTROLLER.getService("Sync").registerJob(group.title, time);
    const isComplete = await this.downloadGroup(group.nid);
    if (isComplete) this.#service.setGroupStatus("completed", group);
    return Boolean(isComplete);
  }

  protected async downloadGroup(groupid: string): Promise<boolean | undefined> {
    return (await downloadSubjects(groupid)) && this.#service.downloadTestCollections(groupid);
  }

  bootstrap_failed(groupid: string): void {
    const group = readRecord(OBJECT_GROUP, groupid, Group);
    this.#service.setBootstrapStatus("failed", group);
    client.removeDialog();
    openPage("bootstrapfailed", { classname: group?.title ?? "" });
  }
}
