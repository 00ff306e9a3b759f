import { html } from "lit-html";
import { settings } from "../../config/settings";
import { iconButton } from "../../core/markup/icons";
import { drawTemplate } from "../../core/markup/templates";
import { platform } from "../../native";
import { embedFrame } from "../embedframe";
import "./preview.css";

interface Preview {
  address: string;
  title: string;
  back(): void;
  move(step: 1 | -1): void;
  showsMoves: boolean;
  /** What the page may ask for, by the key that it sets to "true". The first that is set counts. */
  actions?: Record<string, () => void>;
}

/** Milliseconds for which the title stays after a tap. */
const TITLE_TIME = 5000;

/** The portal's public preview of a lecture, over the whole window and under a title bar, while `life` lasts. */
export function showPreview(place: Element, preview: Preview, life: AbortSignal): void {
  drawTemplate(template(preview), place);
  const frame = place.querySelector("iframe");
  const bar = place.querySelector("header");
  if (frame && !settings.ENABLE_VIDEO_STRETCH) {
    Object.assign(frame.style, { width: `${window.innerWidth}px`, height: `${window.innerHeight}px` });
  }
  platform.keepScreenOn();

  let titleTimer: ReturnType<typeof setTimeout> | undefined;
  const showBars = (isShown: boolean) => {
    platform.setStatusAndNavigationBar(isShown);
    bar?.classList.toggle("away", !isShown);
  };
  const showTitleBar = () => {
    clearTimeout(titleTimer);
    showBars(true);
    titleTimer = setTimeout(showBars, TITLE_TIME, false);
  };
  const actions = Object.entries({ videoclicked: showTitleBar, ...preview.actions });
  const receiveMessage = ({ source, data }: MessageEvent) => {
    if (source && source === frame?.contentWindow) actions.find(([key]) => data?.[key] === "true")?.[1]();
  };
  window.addEventListener("message", receiveMessage, { signal: life });
  life.addEventListener("abort", () => clearTimeout(titleTimer));
}

const template = ({ address, title, back, move, showsMoves }: Preview) => {
  const className = showsMoves ? "" : "hidden";
  return html`
    <section id="preview">
      ${embedFrame("unsubscribed_resource", `Preview of ${title}`, address)}
      <header class="bar">
        ${iconButton("res-back-icon", "back", "Back", back)}
        <h1>${title}</h1>
        ${iconButton("res-prev-icon", "previous", "Previous", () => move(-1), { className })}
        ${iconButton("res-next-icon", "next", "Next", () => move(1), { className })}
      </header>
    </section>`;
};
