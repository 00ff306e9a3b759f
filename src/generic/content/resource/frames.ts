import { disableZoom, enableZoom } from "../../../core/dom/page";
import { type FileStatus, platform } from "../../../native";
import { type ProductType, USER_PRODUCT_TYPE } from "../../../session/session";
import { SITE_SANDBOX } from "../../../widgets/embedframe";
import { openWebAddress } from "../../../widgets/weblinks";
import { scormVersion } from "../../access/kindrule";
import { portalFrame, signinRedirect } from "../../base/portalframe";
import { ISAVAILABLE_HTML_TYPE, RESOURCE_TYPE_LINK } from "../../config/constants";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../controller";
import { updateTask } from "../task";
import { localAddress, withoutTabMark } from "./packagerule";
import type { Content, Scene } from "./scene";
import { hostPage, SCORMAdapter } from "./scorm/adapter";
import { isCompleted } from "./scorm/runtime";
import { drawStage, giveUp, offerViewing } from "./stage";

// Contents that are pages of their own.

const PATIENCE = 5000;

/** Denies the origin, which a site needs for its cookies, and a SCORM package to find its run-time above it. */
export const SEALED = "allow-scripts allow-forms allow-modals";

export function contentFrame({ resourceMeta, life }: Scene, src: string, sandbox = SITE_SANDBOX) {
  const frame = portalFrame({ id: "flash_iframe", title: resourceMeta.title, src, patience: PATIENCE }, life);
  frame.setAttribute("sandbox", sandbox);
  return frame;
}

/** An older copy serves while the new one is on its way. */
export const isOnDevice = ({ filestatus, version }: FileStatus) =>
  filestatus === "Available" || (filestatus === "In Progress" && version === "old");

export async function showSCORMResource(scene: Scene): Promise<void> {
  const { resourceMeta, life } = scene;
  const version = scormVersion(resourceMeta.type);
  const local = deviceCopy(resourceMeta, USER_PRODUCT_TYPE);
  const address = local ?? portalCopy(scene);
  if (!address) return giveUp(scene);

  // The portal has a run-time of its own, and its pages could not reach ours.
  const adapter = local && version ? await SCORMAdapter.open(resourceMeta.nid, version) : undefined;
  if (life.aborted) return;
  const frame = contentFrame(
    scene,
    adapter ? hostPage(address) : address,
    local && !adapter ? packageSandbox() : SITE_SANDBOX,
  );
  adapter?.serve(frame, life);
  drawPackage(scene, frame);
  // Nobody but the package knows whether the learner has completed it.
  const outcome = () => (isCompleted(adapter?.runtime.data()) ? { status: "completed" } : {});
  if (version) offerViewing(scene, { more: { type: "scorm", status: "viewed" }, outcome });
}

export function showHTML(scene: Scene): void {
  const { resourceMeta } = scene;
  const local = deviceCopy(
    resourceMeta,
    settings.CHECK_SDCARD_CONTENT === "offline" ? "offline" : USER_PRODUCT_TYPE,
  );
  const frame = local
    ? contentFrame(scene, local, packageSandbox())
    : contentFrame(scene, signinRedirect(resourceMeta.url ?? ""));
  drawPackage(scene, frame, resourceMeta.source !== RESOURCE_TYPE_LINK);
  offerViewing(scene);
}

export function openInBrowser(scene: Scene): void {
  if (!openWebAddress(withoutTabMark(scene.resourceMeta.url ?? ""))) return giveUp(scene);
  const { mode, taskid, task_status } = scene.params;
  CONTROLLER.setVariable("resourcevvhmode", 1);
  offerViewing(scene);
  updateTask(mode, taskid, task_status);
  scene.leave();
}

export function showAssignment(scene: Scene): void {
  const address = portalCopy(scene);
  if (!address) return giveUp(scene);
  platform.setDeviceOrientation("remove");
  drawStage(scene, contentFrame(scene, address, `${SITE_SANDBOX} allow-downloads`));
}

/** The device serves packages from the app's own origin: with it they could do all that the app's page can. */
const packageSandbox = () => (settings.TRUST_HTML_PACKAGES ? SITE_SANDBOX : SEALED);

function drawPackage(scene: Scene, frame: HTMLIFrameElement, hasMenu = false): void {
  enableZoom();
  scene.life.addEventListener("abort", disableZoom);
  if (settings.HTML_RESIZE_ORIENTATION) platform.setDeviceOrientation("remove");
  drawStage(scene, frame, hasMenu);
}

/** The package's address on the device. The view history then tells whether it came from there. */
function deviceCopy(content: Content, access: ProductType): string | undefined {
  const { nid, youtube_id } = content;
  const file = CONTROLLER.getService("ContentUtils").contentAvailable(
    nid,
    youtube_id,
    ISAVAILABLE_HTML_TYPE,
    access,
  );
  const address = isOnDevice(file) ? localAddress(platform.getLocalServerPath(), content) : undefined;
  CONTROLLER.setVariable("resourcevvhmode", address ? 0 : 1);
  return address;
}

function portalCopy({ params, resourceMeta }: Scene): string | undefined {
  const address = CONTROLLER.getService("Resource").getResourceUrlFromResourceData(
    params,
    resourceMeta.filetype ?? "",
  );
  return address === "error" ? undefined : signinRedirect(address);
}
