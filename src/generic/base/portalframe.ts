import { showProgress } from "../../core/life/progress";
import { portalAddress } from "../../core/portal";
import { platform } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";
import { SITE_SANDBOX } from "../../widgets/embedframe";
import { settings } from "../config/settings";
import "./portalframe.css";

export const signed = (address: string) => platform.getAuthenticatedURL(address, "GET", "cloud");

/** The signed address that signs the learner in on the portal and leads on to `path`, as that is given. */
export function signinRedirect(path: string): string {
  const query = { uid: OBJECT_USER_ID, auth: settings.AUTH_ENABLED, useractive: true, path };
  return signed(portalAddress("/api/login/redirect", query));
}

/** The same for a page of the portal, by its path and query. */
export function portalPage(...page: Parameters<typeof portalAddress>): string {
  return signinRedirect(portalAddress(...page));
}

export interface Frame {
  id: string;
  /** What a screen reader calls the frame. */
  title: string;
  src: string;
  /** Milliseconds for which the progress indicator waits for the page at most. Without them it doesn't show. */
  patience?: number;
  /** Hears this frame alone, as long as it is in the page. The data still needs a shape. */
  onMessage?: (data: unknown) => void;
}

/** Drawn straight into the content wrapper it fills the window below the header, however the device is held. */
export function portalFrame(
  { id, title, src, patience, onMessage }: Frame,
  life: AbortSignal,
): HTMLIFrameElement {
  const frame = Object.assign(document.createElement("iframe"), { id, title, src, allowFullscreen: true });
  frame.className = "portal_frame";
  frame.setAttribute("sandbox", `${SITE_SANDBOX} allow-downloads`);
  if (patience) waitFor(frame, patience, life);
  const hear = ({ source, data }: MessageEvent) =>
    source && source === frame.contentWindow && onMessage?.(data);
  window.addEventListener("message", hear, { signal: life });
  return frame;
}

function waitFor(frame: HTMLIFrameElement, patience: number, life: AbortSignal): void {
  const { close } = showProgress("Loading", life);
  setTimeout(close, patience);
  frame.addEventListener("load", close);
}
