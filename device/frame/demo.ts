import "./ownstandin";
import { drawChoices } from "./choices";
import { clearSwitches } from "./switches";

const phone = [360, 740] as const;
const tablet = [800, 1280] as const;

const screen = document.querySelector("iframe") as HTMLIFrameElement;
const app = () => screen.contentWindow as (Window & { handleBackClick?(): string }) | null;

/** A press on a switch turns it; any other button only acts. */
function onPress(id: string, act: (on: boolean) => void) {
  const button = document.getElementById(id);
  button?.addEventListener("click", () => {
    const on = button.getAttribute("aria-pressed") === "false";
    if (button.hasAttribute("aria-pressed")) button.setAttribute("aria-pressed", String(on));
    act(on);
  });
}

onPress("tablet", (on) => {
  const [width, height] = on ? tablet : phone;
  screen.style.width = `${width}px`;
  screen.style.height = `${height}px`;
});
onPress("turn", () => app()?.device?.phone.turn());
onPress("offline", (on) => app()?.device?.setOnline(!on));
onPress("signon", (on) => {
  app()?.device?.phone.enableSignOn(on);
  restart();
});
onPress("back", () => {
  const page = app();
  // Called from here, the page would have its relative addresses taken as the frame's.
  if (page?.handleBackClick) page.setTimeout(page.handleBackClick);
});
onPress("reset", () => {
  app()?.device?.reset();
  clearSwitches();
  restart();
});

const startPage = screen.src;
const choices = document.getElementById("choices") as HTMLElement;
const showChoices = () =>
  drawChoices(choices, {
    showScreen: (key) => {
      screen.src = `/device/screen.html?key=${key}`;
    },
    onSwitch: restart,
  });
showChoices();
screen.addEventListener("load", showChoices);

/** Leaves the page on display, as a new start of the app does. */
function restart() {
  screen.src = startPage;
}

screen.addEventListener("load", () => {
  const phone = app()?.device?.phone;
  // The sign-on site is no page of the app.
  if (!phone) return;
  const { enablesso } = JSON.parse(phone.getLocalConfiguration());
  document.getElementById("offline")?.setAttribute("aria-pressed", String(!phone.getNetworkState()));
  document.getElementById("signon")?.setAttribute("aria-pressed", enablesso);
});

/** The whole device stays in sight, whatever its shape. */
function fit() {
  const room = screen.parentElement as HTMLElement;
  const scale = Math.min(1, room.clientWidth / screen.offsetWidth, room.clientHeight / screen.offsetHeight);
  screen.style.transform = `scale(${scale}) translateX(-50%)`;
}
const sizes = new ResizeObserver(fit);
sizes.observe(screen);
sizes.observe(document.body);
