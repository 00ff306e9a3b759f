/*
 * Holds the markup of the transfer's screens as lit-html templates. The views supply data and
 * handlers and render the result; the templates keep no state of their own.
 */
import { html } from "lit-html";
import { icon } from "../../core/markup/icons";
import { radar } from "../../widgets/controls/radar";
import type { NamedPeer } from "./peers";

type Actions<Name extends string> = Record<Name, () => void>;

const button = (label: string, run: () => void, look = "") =>
  html`<button type="button" class="button ${look}" @click=${run}>${label}</button>`;

export const homepage = (on: Actions<"login" | "sync">) => html`
  <main class="page narrow transfer">
    ${radar}${button("Login", on.login)}${button("Sync", on.sync, "outlined")}
  </main>`;

/**
 * Without a user, Send gets only a class named disabled, not the attribute, so a tap still reaches
 * the handler that asks for a login.
 */
export const sync = (maySend: boolean, on: Actions<"send" | "receive" | "back">) => html`
  <main class="page narrow transfer">
    <section class="card">
      <h2>Instructions:</h2>
      <p>1.Disable mobile data</p>
      <p>2.Turn on location</p>
    </section>
    ${button("Send", on.send, maySend ? "" : "disabled")}
    ${button("Receive", on.receive)}
    ${button("Back", on.back, "outlined")}
  </main>`;

/**
 * A constant, as it takes no values. SendView finds connected_users by its id and replaces the
 * number there, so the id must stay.
 */
export const send = html`
  <main class="page narrow transfer">
    ${radar}
    <p role="status">Ready For Synchronization</p>
    <p class="count" aria-live="polite"><strong id="connected_users">0</strong> user(s) connected</p>
  </main>`;

/**
 * The button shows the short name but joins with the full one: for the client name "learning", the
 * device "Ann-learning" is listed as "Ann" and passed to join as "Ann-learning".
 */
export const receive = (
  peers: NamedPeer[],
  on: Actions<"scan" | "refresh" | "cancel"> & { join(device: string): void },
) => html`
  <main class="page narrow transfer">
    ${radar}
    <div class="list">${peers.map(
      ({ device, IpAddr, username }) => html`
        <div class="row" data-address=${IpAddr}>
          <button type="button" class="grow" @click=${() => on.join(device)}>
            <span class="mark">${icon("wifi")}</span>${username}
          </button>
        </div>`,
    )}</div>
    ${button("Scan QR Code", on.scan)}
    ${button("Refresh", on.refresh, "outlined")}
    ${button("Cancel", on.cancel, "outlined")}
  </main>`;

/**
 * What the file transfer screen shows of a run; isRunning only decides whether the moving document
 * is visible.
 */
interface Progress {
  status: string;
  transferred: number;
  total: number;
  isRunning: boolean;
}

/**
 * With 3 of 10 files the bar has max 10 and value 3. With a total of 0 both become 1, which draws
 * a full bar and avoids a max of 0, while the text still says 0 out of 0.
 */
export const filetransfer = (peer: string, { status, transferred, total, isRunning }: Progress) => html`
  <main class="page narrow transfer">
    <section class="card copying">
      <h2 role="status">${status}</h2>
      <p class="device">${icon("device")}${peer}</p>
      <div class="way" ?hidden=${!isRunning}>${icon("document")}</div>
      <p class="device">${icon("device")}Your Device</p>
      <progress aria-label="Files" max=${total || 1} value=${total ? transferred : 1}></progress>
      <p class="count">${transferred} out of ${total} file(s) completed</p>
    </section>
  </main>`;
