/*
 * Shows whether the device has reached the server and lets the user retry or leave. Drawing the
 * screen publishes a callback and starts an attempt; the device reports to that callback, which
 * changes the text and, after a failure, plans the next attempt. The callback and its helpers
 * stand outside the class because they go on working without the view.
 */
import { html } from "lit-html";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { platform, publish } from "../../../native";
import { hideChat } from "../../../native/chat";
import { openBrowsedPlace } from "../../../shell/frame/back/wayback";
import type { HeaderOptions } from "../../../shell/frame/header";
import { MavrinView } from "../../../shell/frame/mavrinview";
import { hideFooter } from "../../../shell/places/footer";
import { radar } from "../../../widgets/controls/radar";

const RETRY_AFTER = 10_000;

const connect = (retry: () => void, cancel: () => void) => html`
  <main class="page narrow">
    ${radar}
    <p class="server_connection_status" role="status">Connecting to the server</p>
    <button type="button" id="connect_peers_retry" class="button" hidden @click=${retry}>Retry</button>
    <button type="button" id="connect_peers_cancel" class="button outlined" @click=${cancel}>Cancel</button>
  </main>`;

/** The state of the link to a content server in the local network. */
export class ServerConnectionView extends MavrinView {
  override getTitle(): string {
    return "Connect";
  }

  protected override getHeader(): HeaderOptions {
    return { search: false, rightMenu: false };
  }

  protected override renderContent(): void {
    if (settings.ZOPIM_CHAT_ENABLE) hideChat();
    hideFooter();
    this.renderTemplate(
      connect(connectToServer, () => CONTROLLER.onBack()),
      "content_wrapper",
    );
    // Must come before the attempt, so that a report finds its receiver even if it arrives at
    // once.
    publish({ onAsyncTaskCompleted });
    connectToServer();
  }

  override onBack(): void {
    openBrowsedPlace();
  }
}

function connectToServer(): void {
  platform.connectToServer();
}

/** The link serves the whole app, so the attempts go on when the screen has been left. */
function onAsyncTaskCompleted(type: string, value: string): void {
  if (type !== "smartapp") return;
  if (value === "success") showStatus("Successfully connected to the server.");
  // The comparison is exact: "failed" in small letters changes nothing and plans no attempt.
  if (value !== "Failed") return;
  showStatus("Connecting to the server failed.");
  document.getElementById("connect_peers_retry")?.removeAttribute("hidden");
  // Set for each failure, whether or not the page elements are still there. Retry doesn't clear
  // it, so a tap comes on top of the planned attempt.
  setTimeout(connectToServer, RETRY_AFTER);
}

function showStatus(text: string): void {
  document.querySelector(".server_connection_status")?.replaceChildren(text);
}
