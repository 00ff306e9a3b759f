import { OBJECT_USER_ID, OBJECT_USER_NAME } from "../../../../session/session";
import { CONTROLLER } from "../../../controller";
import { type Runtime, startRuntime, type Version } from "./runtime";

/** The page that holds a package and offers it the run-time. It decodes the address twice. */
export const hostPage = (address: string) =>
  encodeURI(`../scormplayer/corvane-scorm-adapter.html?path=${encodeURIComponent(address)}`);

/** Serves a package's calls, and keeps what it tells on the device. */
export class SCORMAdapter {
  static async open(nid: string, version: Version): Promise<SCORMAdapter> {
    const own = CONTROLLER.getService("Resource").getScormData(nid).learners?.[OBJECT_USER_ID];
    return new SCORMAdapter(
      nid,
      await startRuntime(version, { id: OBJECT_USER_ID, name: OBJECT_USER_NAME }, own),
    );
  }

  /** The learner may be signed out before the package ends. */
  readonly #uid = OBJECT_USER_ID;

  private constructor(
    readonly nid: string,
    readonly runtime: Runtime,
  ) {}

  serve(frame: HTMLIFrameElement, life: AbortSignal): void {
    const commit = () => this.LMSCommitFromApp();
    Object.assign(frame, { scormRuntime: this.runtime.globals });
    this.runtime.onCommit(commit);
    // The device may end the app while another one is in front.
    document.addEventListener("visibilitychange", commit, { signal: life });
    life.addEventListener("abort", () => {
      // Many packages tell their place only as they unload.
      frame.remove();
      commit();
    });
  }

  LMSCommitFromApp(): void {
    const cmi = this.runtime.data();
    if (!cmi) return;
    const store = CONTROLLER.getService("Resource");
    const { learners } = store.getScormData(this.nid);
    store.setScormData({ nid: this.nid, learners: { ...learners, [this.#uid]: cmi } });
  }
}
